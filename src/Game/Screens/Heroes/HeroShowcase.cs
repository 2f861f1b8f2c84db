/*
 * Load collects a hero's default skin, lines and exclusive skills, then starts the lines. Both
 * PlayHero methods go through Play, which stops the running cycle before it starts an endless new
 * one, so they replace each other. Before Load there is nothing to show, and Play returns at once.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows a hero on the stage of a <see cref="SkillPreview"/>: saying his lines in turn or, on request, using his own skills.</summary>
public sealed class HeroShowcase : Component
{
    static readonly string[] moves = ["attack", "Skill1", "Skill2"];

    public SkillPreview stage = null!;
    public Label caption = null!;

    int skin;
    List<CardState> skills = [];
    string[] story = [];

    /// <summary>
    /// The picture named by the id wins; canNull lets that lookup fail quietly, so that the icon
    /// column can step in.
    /// </summary>
    public static Sprite? PictureOf(Hashtable? skill) =>
        ZResTool.GetSprite(ZResTool.AtlasType.skill, skill.GetVal("id", ""), canNull: true)
        ?? ZResTool.GetSprite(ZResTool.AtlasType.skill, skill.GetVal("icon", ""));

    public void Load(int roleId)
    {
        var row = GamePara.GetHeroDefualtSkin(roleId);
        skin = row.GetVal("id", 0);
        // Split gives at least one piece, so a skin without dialogue still plays, with an empty
        // line.
        story = row.GetVal("dialogue", "").Split('|');
        skills = [.. GamePara.nfskill.Values.Where(skill => skill.GetVal("category", 0) == CardState.Exclusive && skill.GetVal("roleid", 0) == roleId)
            .Select(static skill => CardState.OfSkill(skill.GetVal("id", 0)))];
        PlayHeroInfoVideo();
    }

    public void PlayHeroInfoVideo() => Play(story.Length, 2.5f, i =>
    {
        caption.Text = $"“{story[i]}”";
        // The moves repeat on their own count: the fourth line (i = 3) is back at "attack".
        stage.ShowMove(skin, moves[i % moves.Length]);
    });

    public void PlayHeroSkillVideo() => Play(skills.Count, 5, i =>
    {
        caption.Text = skills[i].Name;
        stage.Show(skills[i], isPart: false);
    });

    void Play(int count, float seconds, Action<int> show)
    {
        // A hero without exclusive skills leaves the present cycle running, and show is not called
        // on an empty list.
        if (count == 0) return;
        StopRoutines();
        StartRoutine(Cycle());

        IEnumerator Cycle()
        {
            var pause = new WaitSeconds(seconds);
            for (var i = 0; ; i = (i + 1) % count)
            {
                show(i);
                yield return pause;
            }
        }
    }
}
