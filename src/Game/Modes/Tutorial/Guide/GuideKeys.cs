namespace Keepfall.Game;

/// <summary>Large keys beside a control. They press in turn, and light up when the player presses them.</summary>
public sealed class GuideKeys : Component
{
    const float PressTime = .5f;

    /// <summary>Copied for each key; its child is the letter.</summary>
    public Image key = null!;
    public SceneObject row = null!;

    /// <summary>Says which way the keys lead.</summary>
    public Image sign = null!;
    public Sprite up = null!, pressed = null!, sideways = null!, upwards = null!;

    Key[] shown = [];

    public int Count => shown.Length;

    public void Show(Key[] which)
    {
        shown = which;
        Object.Active = true;
        row.ResetChildrenCount(which.Length, () => key.Copy(row).Object);
        for (var i = 0; i < which.Length; i++)
        {
            row.Child(i).Active = true;
            row.Child(i).FindBelow<Label>()!.Text = $"{which[i]}";
        }
        sign.Object.Active = which.Length > 1 || which[0] == Key.W;
        sign.Sprite = which.Length > 1 ? sideways : upwards;
        sign.TakeSpriteSize();
        Prop.AnchoredY.Set(sign.Rect, which.Length > 1 ? -48 : 90);
    }

    protected override void OnFrame()
    {
        var turn = (int)(Time.UnscaledNow / PressTime) % Math.Max(2, shown.Length);
        for (var i = 0; i < shown.Length; i++) row.Child(i).Get<Image>()!.Sprite = i == turn || Keys.IsDown(shown[i]) ? pressed : up;
    }
}
