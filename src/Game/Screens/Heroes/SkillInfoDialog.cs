namespace Keepfall.Game;

/// <summary>What a skill or a castle part can do.</summary>
[Placeholder("skills")]
public sealed class SkillInfoDialog : QelSingleton<SkillInfoDialog>
{
    const int RaisedOrder = 20002;

    public int id { get; private set; }

    /// <summary>It belongs to somebody else, so nothing can be done with it.</summary>
    public bool isOtherView { get; private set; }

    public CardInfoToolType type { get; private set; }

    public void OpenDialog(int id, bool isOtherView, CardInfoToolType type) => (this.id, this.isOtherView, this.type) = (id, isOtherView, type);

    /// <summary>Lays it above other high dialogs.</summary>
    public void SetCanvasOrderUp()
    {
        var canvas = Object.GetOrAdd<Canvas>();
        (canvas.OverrideOrder, canvas.Order) = (true, RaisedOrder);
    }
}
