using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A tap casts at the automatic target, a drag where it is released; a drag that comes back into the cancel area casts nothing.
/// The release is reported before the end of its drag.
/// </summary>
public sealed partial class SkillItem : IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>The one button that is being dragged.</summary>
    public static SkillItem? currentSkillItem;

    int _outCount;

    /// <summary>Seconds for which the skill has been charged.</summary>
    float _focoTime;

    bool pressed, _isFoco, _beginDrag, _lastOuted;

    /// <summary>Drag events for the player's controller; points are in screen pixels.</summary>
    public event QelEvent<SkillItem, Vector2>? StartDrag, Drag, EndDrag;
    public event QelEvent<SkillItem>? OnClick, Cancel;

    /// <summary>Drag events for the aim preview, which also shows while the button is only pressed.</summary>
    public event QelEvent<SkillItem, Vector2>? NewStartDrag, NewDrag, NewEndDrag;
    public event QelEvent<SkillItem>? NewConcleDrag;

    /// <summary>Charge events, with the seconds charged so far.</summary>
    public event QelEvent<SkillItem, float>? NewXuLi, NewEndXuLi;
    public event QelEvent<SkillItem>? NewStartXuLi, NewConcleXuLi;

    static GameWidget Hud => GameWidget.instance!;

    public void OnPointerDown(PointerEvent e)
    {
        if (e.Button != PointerButton.Left || pressed || !_CanUse) return;
        pressed = true;
        _beginDrag = _lastOuted = false;
        RestartCharge(true);
        NewStartXuLi?.Invoke(this);
        Hud.StartAutoAimAnim(skillId, point => NewStartDrag?.Invoke(this, point), point => NewDrag?.Invoke(this, point), () => _beginDrag);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        if (!pressed || !_CanUse || currentSkillItem is not null) return;
        currentSkillItem = Hud.currentDragSkill = this;
        _beginDrag = true;
        _outCount = 0;
    }

    public void OnDrag(PointerEvent e)
    {
        if (currentSkillItem != this) return;
        var wasOutside = _lastOuted;
        _lastOuted = !Hud.downUIController.IsInCancelArea(e.Position);
        if (wasOutside && _lastOuted)
        {
            Drag?.Invoke(this, e.Position);
            NewDrag?.Invoke(this, e.Position);
        }
        else if (_lastOuted)
        {
            _outCount++;
            _isFoco = true;
            StartDrag?.Invoke(this, e.Position);
            NewStartDrag?.Invoke(this, e.Position);
        }
        else if (wasOutside)
        {
            Cancel?.Invoke(this);
            NewConcleDrag?.Invoke(this);
            RestartCharge(false);
        }
    }

    public void OnPointerUp(PointerEvent e)
    {
        if (e.Button != PointerButton.Left) return;
        if (skillId == 0) ExplainEmptySlot();
        if (!pressed) return;
        NewEndXuLi?.Invoke(this, _focoTime);
        if (_beginDrag) return;
        EndGesture();
        var target = Hud.StopAutoAimAnim(skillId);
        NewEndDrag?.Invoke(this, target);
        OnClick?.Invoke(this);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (currentSkillItem != this) return;
        if (_lastOuted)
        {
            EndGesture();
            EndDrag?.Invoke(this, e.Position);
            NewEndDrag?.Invoke(this, e.Position);
            return;
        }
        if (_outCount == 0) OnClick?.Invoke(this);
        Abort();
    }

    /// <summary>Ends the gesture under way without a cast.</summary>
    public void Abort()
    {
        if (!pressed) return;
        EndGesture();
        if (NFFight.current is null) return;
        Hud.StopAutoAimAnim(skillId);
        Cancel?.Invoke(this);
        NewConcleDrag?.Invoke(this);
        NewConcleXuLi?.Invoke(this);
    }

    /// <summary>Ends a running gesture: the controls can be deactivated mid-drag when a side's last hero dies.</summary>
    protected override void OnDisable()
    {
        if (GameWidget.instance is not null && GameWidget.Hero.IsLive()) Abort();
    }

    void EndGesture()
    {
        if (currentSkillItem == this) currentSkillItem = Hud.currentDragSkill = null;
        pressed = _beginDrag = _lastOuted = false;
        RestartCharge(false);
        Hud.InitZhunxinSuoDingEff();
    }

    void RestartCharge(bool charging)
    {
        _isFoco = charging;
        _focoTime = 0;
    }

    void Charge(float seconds)
    {
        if (!_isFoco) return;
        _focoTime += seconds;
        NewXuLi?.Invoke(this, _focoTime);
    }

    void ExplainEmptySlot()
    {
        var toasts = ZUITool.instance!;
        if (_slotIsUnlock) toasts.ShowMessage("请退出战斗后装配技能");
        else if (_skillIndex == GeneralSlot) toasts.ShowMessage(1611);
        else toasts.ShowMessage(1609, GamePara.GetMainSkillSlotLevel(_skillIndex - 1));
    }
}
