namespace Keepfall.Game;

/// <summary>The button of one level in the settings.</summary>
public sealed class DeviceLevelBtn : Component
{
    /// <summary>Shown while the level is chosen.</summary>
    public Image seleceBg = null!;
    public Button button = null!;
    public DeviceLevel myDeviceLevelBtn;

    public event QelEvent<DeviceLevelBtn>? OnClickTask;

    public void Selected() => seleceBg.Enabled = true;

    public void UnSelected() => seleceBg.Enabled = false;

    protected override void OnWake()
    {
        UnSelected();
        button.Clicked += () => OnClickTask?.Invoke(this);
    }
}
