using System.Collections;

namespace Keepfall.Game;

/// <summary>The talk of a cut-scene: somebody speaks to the hero that is being played.</summary>
public sealed class StoryTalk : Component
{
    const float LettersPerSecond = 30, Hop = 6;

    /// <summary>Of who listens.</summary>
    static readonly Color dimmed = Color.Parse("bfbfbf");

    public HeroDisplayItem hero = null!, other = null!;
    public Label speaker = null!, words = null!;

    /// <summary>Shown when a click goes on.</summary>
    public SceneObject arrow = null!;

    bool _next;

    /// <summary>A click first completes the line, then goes on.</summary>
    public void Next() => _next = true;

    /// <summary>Says the story's lines: the rows of "dialogue" from its id × 10 + 1 on.</summary>
    public IEnumerator Play()
    {
        hero.Init(HeroDisplayItem.PlayedSkin);
        for (var id = Object.FindAbove<StoryPanel>()!.id * 10 + 1; GamePara.dialogue.TryGetValue(id, out var row); id++)
        {
            if (row.GetVal("text_new", "").Split('$') is not [var line, var who, ..]) throw new FormatException($"dialogue {id}: a speaker belongs behind $");
            Show(who.GetStrVal(0));
            yield return StartRoutine(Say(line));
        }
    }

    protected override void OnFrame()
    {
        if (Keys.WentDown(Key.Space) || Keys.WentDown(Key.Enter)) Next();
    }

    void Show(int speakerId)
    {
        speaker.Text = GamePara.GetToolName(speakerId);
        other.Init(GamePara.GetRoleDefultSkinId(speakerId));
        other.PlayOnce("show");
        // Nobody talks to himself.
        hero.Object.Active = speakerId != ZUserData.instance?.CurrentFormationId;
        hero.Object.FindBelow<SkeletonVisual>()?.Color = dimmed;
        other.Object.Rect.Tween(Prop.AnchoredY, other.Object.Rect.AnchoredPosition.Y + Hop, .12f).Repeat(2, LoopKind.Yoyo);
    }

    IEnumerator Say(string line)
    {
        words.Text = line;
        arrow.Active = _next = false;
        for (var t = 0f; t * LettersPerSecond < line.Length && !_next; t += Time.Delta)
        {
            words.ShownCharacters = (int)(t * LettersPerSecond);
            yield return null;
        }
        words.ShownCharacters = line.Length;
        _next = false;
        arrow.Active = true;
        while (!_next) yield return null;
    }
}
