/*
 * Shows one candidate and reports clicks; it does not select itself. The dialog answers Selected
 * by calling Select on this button and UnSelect on the one picked before, which keeps a single
 * button enlarged.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A hero or skin on offer in the <see cref="OptionalDialog"/>.</summary>
public sealed class SelectUnLockheroBtn : Component
{
    const float PickedScale = 1.25f;

    public HeroCard image = null!;
    public SceneObject selectedBg = null!;
    public Button affirm = null!;

    public event QelEvent<SelectUnLockheroBtn>? Selected;

    /// <summary>Raised by the picked one's own button.</summary>
    public event QelEvent? Affirm;

    /// <summary>The row of the hero or the skin.</summary>
    public Hashtable data { get; private set; } = null!;

    /// <summary>
    /// For a skin this is the row's own id, for a hero the id of his default skin, so the portrait
    /// code can treat both alike.
    /// </summary>
    public int skinId { get; private set; }

    public void Load(Hashtable record, int tip)
    {
        data = record;
        skinId = tip == OptionalDialog.SkinChoice ? record.GetVal("id", 0) : GamePara.GetRoleDefultSkinId(record.GetVal("id", 0));
        image.Show(skinId, record.GetVal("name", ""));
    }

    public void Select() => Show(picked: true);

    public void UnSelect() => Show(picked: false);

    protected override void OnWake()
    {
        Get<Button>()!.AddListener(() => Selected?.Invoke(this), ZSoundTool.S_Btn_TagSwitch);
        affirm.Clicked += () => Affirm?.Invoke();
    }

    void Show(bool picked)
    {
        // The frame and the confirm button stay hidden until the zoom has ended, so the prize
        // cannot be confirmed from a button still growing or shrinking.
        selectedBg.Active = affirm.Object.Active = false;
        // Stops an unfinished zoom, so that two do not pull at the scale at once.
        Transform.StopTweens();
        Transform.Tween(Prop.Zoom, picked ? PickedScale : 1, .3f).With(Ease.BackOut).WhenDone(() => selectedBg.Active = affirm.Object.Active = picked);
    }
}
