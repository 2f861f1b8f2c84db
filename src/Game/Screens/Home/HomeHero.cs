using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The played hero in front of the castle, who says a line when clicked.</summary>
public sealed class HomeHero : Component
{
    public HeroFigure currentHeroDisplayItem = null!;
    public Button btn_heroTalkShow = null!;
    public SceneObject heroTalkIma = null!;
    public Label text_talk = null!;

    public void Load()
    {
        currentHeroDisplayItem.Show(HeroFigure.PlayedSkin);
        heroTalkIma.Active = false;
    }

    public void _OnClickHeroTalk()
    {
        var lines = GamePara.GetSkinTemplate(HeroFigure.PlayedSkin).GetVal("dialogue", "").Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length > 0) StartRoutine(Talk(lines[Rng.Range(0, lines.Length)]));
    }

    IEnumerator Talk(string line)
    {
        btn_heroTalkShow.Interactable = false;
        currentHeroDisplayItem.PlayOnce("show");
        text_talk.Text = line;
        heroTalkIma.Active = true;
        heroTalkIma.Transform.LocalScale = Vector3.Zero;
        heroTalkIma.Transform.Tween(Prop.Scale, Vector3.One, .3f).With(Ease.BackOut);
        yield return new WaitSeconds(GamePara.gameConfig.GetVal("text_time", 3));
        heroTalkIma.Active = false;
        yield return new WaitSeconds(.6f);
        btn_heroTalkShow.Interactable = true;
    }
}
