/*
 * Redraws through UpdateTime when the arena's data changes, and from the frames at most once per
 * server second.
 */
namespace Keepfall.Game;

/// <summary>A panel that shows something which changes each second.</summary>
public abstract class ArenaClockPanel : ArenaObjElement_CheckUpdate
{
    long shownSecond;

    protected abstract void UpdateTime(ArenaData arena);

    protected static int SecondsSince(DateTime time) => (int)(GamePara.GetServerTime() - time).TotalSeconds;

    protected override void ArenaMatchWidget_OnUpdateArenaData() => UpdateTime(Arena!);

    protected override void OnFrame()
    {
        var second = GamePara.GetServerTime().Ticks / TimeSpan.TicksPerSecond;
        // The second isn't stored while there is no arena, so the first arena is drawn without
        // waiting.
        if (second == shownSecond || Arena is not { } arena) return;
        shownSecond = second;
        UpdateTime(arena);
    }
}
