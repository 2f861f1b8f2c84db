using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A page of the festival that shows the player's data.</summary>
public abstract class FestivalPage : ActivityPanelBase
{
    /// <summary>The getter of the data that must be loaded before the page opens.</summary>
    protected abstract Func<bool, object?> Data { get; }

    public override void Open()
    {
        Close();
        Ui.WaitRequestMask(currentType.ToString(), Show, null, Data);
    }

    /// <summary>Another page may have been chosen while the data was loading.</summary>
    void Show()
    {
        if (Destroyed || AllActivityDialog.current?.currentActivityPanel != this) return;
        JRedPointTools.SetActivityIsFristOpen(currentType);
        Object.Active = true;
        Refresh();
    }
}
