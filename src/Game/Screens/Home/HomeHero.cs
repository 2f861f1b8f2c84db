/*
 * Keeps one routine going at a time: Load and a click stop what runs and start Talk or Idle, and
 * Talk hands over to Idle when its line is done. Since greeted is static, it outlives the
 * component, and a later Load goes straight to Idle.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>The played hero in front of the castle. He greets once after the launch, says a line when clicked, and hums when left alone.</summary>
public sealed class HomeHero : Component
{
    /// <summary>Seconds.</summary>
    const float HumEvery = 60;

    [OfPlayer] static bool greeted;

    public HeroDisplayItem currentHeroDisplayItem = null!;
    public Button btn_heroTalkShow = null!;
    public HeroTalkIma heroTalkIma = null!;

    public void Load()
    {
        currentHeroDisplayItem.Init(HeroDisplayItem.PlayedSkin);
        heroTalkIma.Object.Active = false;
        // A Talk cut off here has left the button disabled; the Idle or Talk started next sees to
        // it again.
        StopRoutines();
        StartRoutine(greeted ? Idle() : Talk("hero_wenhou"));
        greeted = true;
    }

    public void _OnClickHeroTalk()
    {
        StopRoutines();
        StartRoutine(Talk("hero_chat"));
    }

    IEnumerator Talk(string occasion)
    {
        btn_heroTalkShow.Interactable = false;
        currentHeroDisplayItem.PlayOnce("show");
        heroTalkIma.Speak(HeroDisplayItem.PlayedSkin, occasion);
        yield return new WaitSeconds(HeroTalkIma.Seconds + .6f);
        StartRoutine(Idle());
    }

    IEnumerator Idle()
    {
        btn_heroTalkShow.Interactable = true;
        while (true)
        {
            // The wait comes first, so the first hum is a full minute after the last line.
            yield return new WaitSeconds(HumEvery);
            currentHeroDisplayItem.PlayOnce("show");
            ZSoundTool.PlayHeroSound(HeroDisplayItem.PlayedSkin, "hero_hangout");
        }
    }
}
