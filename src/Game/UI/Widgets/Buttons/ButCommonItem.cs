/*
 * Keeps one click action and a selection flag, and shows the flag by applying a named status; a
 * click runs the action but leaves the selection alone.
 */
namespace Keepfall.Game;

/// <summary>A tab whose looks are statuses of its template (the kit's tab-common). The owner sets the selection.</summary>
public class ButCommonItem : Component
{
    public VStatusController statusController = null!;
    public Button but = null!;
    public Label butText = null!;

    Action? _clickAction;

    public bool isSelected { get; private set; }

    public void Init(string butName, Action? clickAction)
    {
        butText.Text = butName;
        Init(clickAction);
    }

    public void Init(Action? clickAction)
    {
        _clickAction = clickAction;
        Load(false);
    }

    public void Load(bool isSelect)
    {
        isSelected = isSelect;
        statusController.Apply(isSelect ? "不可选择" : "可选择");
    }

    public void SetRedPoint(bool showRedPoint) => statusController.Apply(showRedPoint ? "有红点" : "无红点");

    /// <summary>
    /// The handler reads the field at click time, so a later Init swaps the action without stacking
    /// handlers.
    /// </summary>
    protected override void OnWake() => but.AddListener(() => _clickAction?.Invoke());
}
