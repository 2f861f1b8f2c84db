/*
 * Shows one castle of the raid's table and reports clicks on it to whoever loaded it. A click does
 * not select the castle by itself: the callback from Load decides, and SetSelect then changes the
 * look. A castle that becomes selected also falls into place with a puff of dust.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A castle in which the two can fight.</summary>
public sealed class DBCastleItem : Component
{
    const int UsualPedestal = 179000;
    const float Scale = .38f;

    static readonly Vector2 picture = new(650, 600);

    public SceneObject trans_castleP = null!;
    public Label text_tip = null!;
    public Image img_bg = null!, img_select = null!;
    public Button btn_castle = null!;

    /// <summary>Chosen and not.</summary>
    public Sprite[] sp_bg = [];

    Action<DBCastleItem>? chosen;
    Tween falling;

    /// <summary>Its place in the table, from 1.</summary>
    public int Place { get; private set; }

    public void Load(int place, Hashtable row, Action<DBCastleItem> chosen)
    {
        (Place, this.chosen) = (place, chosen);
        text_tip.Text = row.GetVal("type", "");
        ZUITool.CreateCastle(row.GetVal("skin", UsualPedestal), row.GetVal("castle", ""), 1, Scale, trans_castleP, size: picture);
    }

    public void SetSelect(bool isChosen)
    {
        // This has to come before the mark is switched on below, as the mark's old state tells a
        // new choice from a repeated one.
        if (isChosen && !img_select.Object.Active) Drop();
        img_bg.Sprite = sp_bg[isChosen ? 0 : 1];
        img_select.Object.Active = isChosen;
    }

    /// <summary>
    /// The callback is read at the click, so a later Load can replace it without a new listener.
    /// </summary>
    protected override void OnWake() => btn_castle.AddListener(() => chosen?.Invoke(this));

    /// <summary>Lets the castle fall on its meadow.</summary>
    void Drop()
    {
        // While one fall is running, another choice doesn't start a second one.
        if (!falling.Active)
            falling = trans_castleP.Rect.SlideFrom(new(0, 60), .25f).With(Ease.CubicIn).WhenDone(() => ZResTool.ShowEffect("castle-dust", text_tip.Object));
    }
}
