using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// A ring of numbered entries; the one that settles in the centre slot is picked. It turns by a drag, a click on an entry or the mouse wheel.
/// The positions of the entries in the template are the slots, and their direction is the one in which a drag turns the ring.
/// </summary>
public sealed class SlideList : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    const float SettleSeconds = .3f, LeavingScale = .65f;

    /// <summary>In the order of the slots; the list rotates as the ring turns.</summary>
    public List<TestItem> itemDataArray = [];

    /// <summary>The centre slot, counted from 1.</summary>
    public int currentPosCount = 3;
    public float slideSpeed = 1;

    Slot[] slots = [];
    TestItem? _currentItem;
    Vector2 _initPos;

    public event QelEvent<int>? SetNewFormation;

    int Centre => currentPosCount - 1;

    /// <summary>From the centre slot to the next.</summary>
    Vector3 Step => slots[Centre + 1].Position - slots[Centre].Position;

    TestItem Nearest => itemDataArray.MinBy(item => Vector3.Distance(item.Transform.LocalPosition, slots[Centre].Position))!;

    /// <summary>Puts the entry with this number in the centre without reporting it.</summary>
    public void Load(int id)
    {
        if (slots.Length == 0) RecordSlots();
        foreach (var (index, item) in itemDataArray.Index())
        {
            item.SetText((id - 1 + index - Centre + slots.Length) % slots.Length + 1);
            item.Transform.StopTweens();
            item.IsSelecet(false);
        }
        _currentItem = null;
        Slide(0);
    }

    public void OnBeginDrag(PointerEvent e)
    {
        foreach (var item in itemDataArray) item.Transform.StopTweens();
        _initPos = PointOf(e);
    }

    /// <summary>One event turns the ring by one entry at most.</summary>
    public void OnDrag(PointerEvent e)
    {
        var (point, step) = (PointOf(e), Step.XY());
        var steps = Vector2.Dot(point - _initPos, step) / step.LengthSquared() * slideSpeed;
        if (MathF.Abs(steps) >= 1)
        {
            Rotate(MathF.Sign(steps));
            _initPos = point;
            steps = 0;
        }
        Slide(steps);
    }

    public void OnEndDrag(PointerEvent e) => Settle(Nearest);

    public void OnWheel(PointerEvent e) => Settle(itemDataArray[Centre - MathF.Sign(e.Wheel.Y)]);

    void RecordSlots()
    {
        slots = [.. itemDataArray.Select(static item => new Slot(item.Transform.LocalPosition, item.Transform.LocalScale, item.canvasGroup.Alpha))];
        foreach (var item in itemDataArray) item.MyOnClick += _ => Settle(item);
    }

    /// <summary>Moves every entry part of the way to its next slot: -1 to 1, positive towards the last slot.</summary>
    void Slide(float steps)
    {
        var (way, part) = (MathF.Sign(steps), MathF.Abs(steps));
        foreach (var (index, item) in itemDataArray.Index())
        {
            var from = slots[index];
            var leaves = index + way < 0 || index + way >= slots.Length;
            var to = leaves ? new(from.Position + way * Step, from.Scale * LeavingScale, from.Alpha) : slots[index + way];
            item.Transform.LocalPosition = Vector3.Lerp(from.Position, to.Position, part);
            item.Transform.LocalScale = Vector3.Lerp(from.Scale, to.Scale, part);
            item.canvasGroup.Alpha = float.Lerp(from.Alpha, to.Alpha, part);
        }
        Select(Nearest);
    }

    /// <summary>Moves the entry at one end of the row to the other end, where it grows in.</summary>
    void Rotate(int way)
    {
        var (from, to) = way > 0 ? (slots.Length - 1, 0) : (0, slots.Length - 1);
        var item = itemDataArray[from];
        itemDataArray.RemoveAt(from);
        itemDataArray.Insert(to, item);
        item.Transform.LocalPosition = slots[to].Position;
        item.Transform.LocalScale = slots[to].Scale * LeavingScale;
    }

    void Settle(TestItem picked)
    {
        while (Centre - itemDataArray.IndexOf(picked) is var away and not 0) Rotate(Math.Sign(away));
        Select(picked);
        foreach (var (item, slot) in itemDataArray.Zip(slots))
        {
            item.Transform.StopTweens();
            item.canvasGroup.Alpha = slot.Alpha;
            item.Transform.Tween(Prop.Scale, slot.Scale, SettleSeconds);
            var move = item.Transform.Tween(Prop.LocalPosition, slot.Position, SettleSeconds);
            if (item == picked) move.WhenDone(() => SetNewFormationTask(picked.id));
        }
    }

    void Select(TestItem item)
    {
        if (item == _currentItem) return;
        _currentItem?.IsSelecet(false);
        _currentItem = item;
        item.IsSelecet(true);
    }

    void SetNewFormationTask(int id)
    {
        ZSoundTool.PlaySound(ZSoundTool.S_Btn_TagSwitch);
        SetNewFormation?.Invoke(id);
    }

    Vector2 PointOf(PointerEvent e) => e.Camera is { } camera && camera.ScreenToLocal(Transform, e.Position, out var local) ? local : _initPos;

    readonly record struct Slot(Vector3 Position, Vector3 Scale, float Alpha);
}
