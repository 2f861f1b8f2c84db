using System.Collections;

namespace Keepfall.Game;

/// <summary>A small stage on which a hero shows its moves and, on request, its own skills in turn or its story.</summary>
public sealed class HeroShowcase : Component
{
    const int OwnSkill = 1;
    static readonly string[] moves = ["attack", "Skill1", "Skill2"];

    public HeroDisplayItem actor = null!;
    public Image skillPicture = null!;
    public Label caption = null!;

    List<Hashtable> skills = [];
    string[] story = [];

    public static Sprite? PictureOf(Hashtable? skill) =>
        ZResTool.GetSprite(ZResTool.AtlasType.skill, skill.GetVal("id", ""), canNull: true)
        ?? ZResTool.GetSprite(ZResTool.AtlasType.skill, skill.GetVal("icon", ""));

    public void Load(int roleId)
    {
        var skin = GamePara.GetHeroDefualtSkin(roleId);
        actor.Init(skin.GetVal("id", 0));
        story = skin.GetVal("dialogue", "").Split('|');
        skills = [.. GamePara.nfskill.Values.Where(skill => skill.GetVal("category", 0) == OwnSkill && skill.GetVal("roleid", 0) == roleId)];
        PlayHeroInfoVideo();
    }

    public void PlayHeroInfoVideo() => Play(story.Length, i => caption.Text = $"“{story[i]}”", withPicture: false);

    public void PlayHeroSkillVideo() => Play(skills.Count, i =>
    {
        skillPicture.Sprite = PictureOf(skills[i]);
        caption.Text = skills[i].GetVal("name", "");
    }, withPicture: true);

    void Play(int count, Action<int> show, bool withPicture)
    {
        if (count == 0) return;
        skillPicture.Object.Active = withPicture;
        StopRoutines();
        StartRoutine(Cycle());

        IEnumerator Cycle()
        {
            var pause = new WaitSeconds(2.5f);
            for (var i = 0; ; i++)
            {
                show(i % count);
                actor.PlayOnce(moves[i % moves.Length]);
                yield return pause;
            }
        }
    }
}
