using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A skill's button: its picture, what it costs, and how long until it can be used again.</summary>
public sealed class SkillItem : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>How high it rises while it is aimed.</summary>
    const float Raise = 16;

    Sprite ready = null!;
    int _cost;
    bool _energyEnough = true;
    bool _lastCdComplete = true;
    bool raised;

    // The player aims with it; with each comes the place, in screen pixels.
    public event QelEvent<SkillItem, Vector2>? StartDrag;
    public event QelEvent<SkillItem, Vector2>? Drag;
    public event QelEvent<SkillItem, Vector2>? EndDrag;

    public Image skillIcon = null!;

    /// <summary>The card; it shows the skill's quality.</summary>
    public Image frame = null!;

    public Image costBg = null!;
    public Text skillCost = null!;
    public Text skillName = null!;

    /// <summary>Covers the part of the waiting time that is left.</summary>
    public Image mask = null!;

    public Text text_timer = null!;

    /// <summary>How far the skill is on its way to being merged.</summary>
    public Image cdBar = null!;

    /// <summary>It can be merged now.</summary>
    public SceneObject margeBtn = null!;

    /// <summary>Shines behind it while it is aimed.</summary>
    public SceneObject effBg = null!;

    public SceneObject ui = null!;

    /// <summary>Shown when energy is short.</summary>
    public Sprite? poor;

    public Button Button => ui.Get<Button>()!;

    /// <summary>The waiting time is over and there is energy enough.</summary>
    public bool CanUse => _energyEnough && _lastCdComplete;

    public void Load(Sprite icon, Sprite card, string name, int cost)
    {
        (skillIcon.Sprite, frame.Sprite, ready, skillName.Text, _cost) = (icon, card, card, name, cost);
        skillCost.Text = cost.ToString(CultureInfo.InvariantCulture);
        SetCd(0, 1);
        effBg.Active = false;
    }

    /// <summary>Greys it when its cost can't be paid.</summary>
    public void SetMaterial(int nowEnergy)
    {
        if (_energyEnough == nowEnergy >= _cost) return;
        _energyEnough = !_energyEnough;
        skillIcon.Material = costBg.Material = _energyEnough ? null : Material.Grey;
        frame.Sprite = _energyEnough ? ready : poor ?? ready;
        skillCost.Color = _energyEnough ? Color.White : Color.Parse("ff9169");
    }

    /// <summary>Shows how much is left of a waiting time.</summary>
    public void SetCd(float left, float whole)
    {
        _lastCdComplete = left <= 0;
        mask.FillAmount = Math.Clamp(left / whole, 0, 1);
        text_timer.Text = _lastCdComplete ? "" : ((int)MathF.Ceiling(left)).ToString(CultureInfo.InvariantCulture);
    }

    public void SetMarge(float rate)
    {
        cdBar.FillAmount = rate;
        margeBtn.SetActiveWithCheck(rate >= 1);
    }

    /// <summary>Steps back while another one is aimed.</summary>
    public void ChangeUIAlpha(bool dim) => ui.Get<CanvasGroup>()!.Alpha = dim ? .3f : 1;

    public void OnBeginDrag(PointerEvent e) => StartDrag?.Invoke(this, e.Position);

    public void OnDrag(PointerEvent e) => Drag?.Invoke(this, e.Position);

    public void OnEndDrag(PointerEvent e) => EndDrag?.Invoke(this, e.Position);

    /// <summary>Raises it while it is aimed, or puts it back.</summary>
    public void UIChange01(bool isMove, bool isShowEffbg)
    {
        effBg.Active = isShowEffbg;
        if (raised == isMove) return;
        raised = isMove;
        Transform.TweenBy(Prop.LocalY, isMove ? Raise : -Raise, .2f).With(Ease.BackOut);
    }
}
