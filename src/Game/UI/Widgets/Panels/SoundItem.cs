namespace Keepfall.Game;

/// <summary>The on/off switch and volume slider of one sound channel.</summary>
public sealed class SoundItem : Component
{
    public MySlider volumeSlider = null!;
    public Toggle clickCheckBtn = null!;

    Action<bool>? clickAc;
    Action<float>? sliderAc;

    /// <param name="clickAc">Stores the switch.</param>
    /// <param name="sliderAc">Stores the volume.</param>
    public void Load(bool isSelect, float volume, Action<bool> clickAc, Action<float> sliderAc)
    {
        (this.clickAc, this.sliderAc) = (null, null);
        clickCheckBtn.On = isSelect;
        volumeSlider.Value = volume;
        (this.clickAc, this.sliderAc) = (clickAc, sliderAc);
    }

    protected override void OnWake()
    {
        clickCheckBtn.Sound = null;
        clickCheckBtn.Changed += on =>
        {
            if (clickAc is null) return;
            // Play before applying the switch, so that turning sounds off is audible and turning them on is not.
            ZSoundTool.PlaySound("Btn_SetOn");
            clickAc(on);
        };
        volumeSlider.Changed += value => sliderAc?.Invoke(value);
        volumeSlider.EndDrag = static () => ZSoundTool.PlaySound("Battle_Stage_Extra");
    }
}
