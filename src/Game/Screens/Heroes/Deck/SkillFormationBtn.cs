/*
 * Wires one set button's click to MyOnClick, passing itself, and gives the button one of two looks
 * through Show.
 */
namespace Keepfall.Game;

/// <summary>The button of one numbered set.</summary>
public class SkillFormationBtn : Component
{
    public int myIndex;
    public Button btn = null!;
    public Image target = null!;
    public Label myText = null!;
    public Sprite selectedSp = null!, unSelectedSp = null!;
    public Color selectedColor = Color.Black, unSelectedColor = "C1C1C1".HexStringToColor();

    public event QelEvent<SkillFormationBtn>? MyOnClick;

    public void Selected() => Show(selectedSp, selectedColor);

    public void UnSelected() => Show(unSelectedSp, unSelectedColor);

    protected override void OnWake() => btn.Clicked += () => MyOnClick?.Invoke(this);

    void Show(Sprite sprite, Color color)
    {
        // The sprite is assigned before TakeSpriteSize, which would otherwise size the image by
        // the sprite shown before.
        target.Sprite = sprite;
        target.TakeSpriteSize();
        myText.Color = color;
    }
}
