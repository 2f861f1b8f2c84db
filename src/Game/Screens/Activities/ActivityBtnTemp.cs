/*
 * Draws one entry of the column and reports clicks on it through OnClick, with the activity it was
 * opened for. Open must run before a click or a red point check means anything, since both read
 * _systemType. The owner keeps the selection and calls Select and UnSelect.
 */
namespace Keepfall.Game;

/// <summary>An activity in the festival's column.</summary>
public sealed class ActivityBtnTemp : Component
{
    static readonly Color _normalText = Color.Parse("#a3d6d5"), _selectedText = Color.White;

    public Button btn = null!;
    public Image icon = null!;
    public SceneObject selected = null!, redPoint = null!;
    public Label title = null!;

    SystemType _systemType;

    public event QelEvent<SystemType>? OnClick;

    public void Open(SystemType systemType)
    {
        _systemType = systemType;
        title.Text = GamePara.GetActivityDataBySystemType(systemType).activityName ?? "";
        icon.Sprite = ZResTool.GetSystemIcon(ZUserData.instance!.GetSystemUnlockInfo(systemType).GetVal("icon", ""));
        _CheckRedPoint();
        UnSelect();
    }

    public void Select() => Show(isSelected: true);

    public void UnSelect() => Show(isSelected: false);

    protected override void OnWake()
    {
        btn.Clicked += () => OnClick?.Invoke(_systemType);
        // JRedPointTools holds on to the callback, so OnDestroy has to remove the same method, or
        // a destroyed button would still be called.
        JRedPointTools.AddListenter(_CheckRedPoint);
    }

    protected override void OnDestroy() => JRedPointTools.RemoveListenter(_CheckRedPoint);

    void _CheckRedPoint() => redPoint.Active = ZUserData.GetActivityRedPoint(_systemType);

    void Show(bool isSelected)
    {
        selected.Active = isSelected;
        title.Color = isSelected ? _selectedText : _normalText;
    }
}
