using System.Collections;

namespace Keepfall.Game;

/// <summary>The played hero in front of the castle, who says a line when clicked.</summary>
public sealed class HomeHero : Component
{
    public HeroDisplayItem currentHeroDisplayItem = null!;
    public Button btn_heroTalkShow = null!;
    public HeroTalkIma heroTalkIma = null!;

    public void Load()
    {
        currentHeroDisplayItem.Init(HeroDisplayItem.PlayedSkin);
        heroTalkIma.Object.Active = false;
    }

    public void _OnClickHeroTalk()
    {
        var lines = GamePara.GetSkinTemplate(HeroDisplayItem.PlayedSkin).GetVal("dialogue", "").Split('|', StringSplitOptions.RemoveEmptyEntries);
        if (lines.Length > 0) StartRoutine(Talk(lines[Rng.Range(0, lines.Length)]));
    }

    IEnumerator Talk(string line)
    {
        btn_heroTalkShow.Interactable = false;
        currentHeroDisplayItem.PlayOnce("show");
        heroTalkIma.Load(line);
        yield return new WaitSeconds(HeroTalkIma.Seconds + .6f);
        btn_heroTalkShow.Interactable = true;
    }
}
