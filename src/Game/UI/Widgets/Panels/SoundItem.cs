namespace Keepfall.Game;

/// <summary>One kind of sound: whether the player wants to hear it, and how loud.</summary>
public sealed class SoundItem : Component
{
    public MySlider volumeSlider = null!;
    public Toggle clickCheckBtn = null!;

    Action<bool>? clickAc;
    Action<float>? sliderAc;

    /// <param name="clickAc">Keeps the switch.</param>
    /// <param name="sliderAc">Keeps the volume.</param>
    public void Load(bool isSelect, float volume, Action<bool> clickAc, Action<float> sliderAc)
    {
        (this.clickAc, this.sliderAc) = (null, null);
        (clickCheckBtn.On, volumeSlider.Value) = (isSelect, volume);
        (this.clickAc, this.sliderAc) = (clickAc, sliderAc);
    }

    protected override void OnWake()
    {
        clickCheckBtn.Sound = null;
        clickCheckBtn.Changed += on =>
        {
            if (clickAc is null) return;
            // Before the switch counts: sounds that go off say so, and those that come on begin with the next one.
            ZSoundTool.PlaySound("Btn_SetOn");
            clickAc(on);
        };
        volumeSlider.Changed += value => sliderAc?.Invoke(value);
        volumeSlider.EndDrag = static () => ZSoundTool.PlaySound("Battle_Stage_Extra");
    }
}
