using System.Numerics;

namespace Keepfall.Game;

/// <summary>Dragging parts from the shelf into the deck, within it, and back.</summary>
public sealed partial class CastleChallageSettingWidget
{
    const float FlyTime = .3f;

    const string FixedText = "固定卡组无法替换或撤下";

    Vector3 startPos;

    /// <summary>The slot that the dragged card comes from; -1 for the shelf.</summary>
    int from;

    /// <summary>The card that follows the pointer.</summary>
    public CastleChallageUserCard moveCard = null!;

    /// <summary>Takes the touches while a card flies.</summary>
    public SceneObject downMask = null!;

    /// <summary>The part that is being dragged; 0 for none.</summary>
    [RunTime] public int carried { get; private set; }

    public bool MayTake(NCItem item) => true;

    public bool Lift(int id, int skin, Vector2 pointer) => Lift(id, -1, moveCard.Object.Rect.Screen2UILocalPosition(pointer).WithZ());

    /// <summary>Takes a card out of its slot.</summary>
    public bool Lift(CastleChallageUserCard slot)
    {
        if (!slot.isFixed) return Lift(slot.toolId, slots.IndexOf(slot), Object.Rect.PointFromWorld(slot.Object.Rect.GetCenterPos()));
        ZUITool.instance?.ShowMessage(FixedText);
        return false;
    }

    public void Carry(Vector2 pointer) => moveCard.Transform.LocalPosition = moveCard.Object.Rect.Screen2UILocalPosition(pointer).WithZ();

    public void Drop(Vector2 pointer)
    {
        if (carried == 0) return;
        var target = slots.FindIndex(slot => IsOver(slot.Object, pointer));
        if (target >= 0 && target < modelCardLength)
        {
            ZUITool.instance?.ShowMessage(FixedText);
            FlyTo(startPos);
        }
        else if (target >= userCards.Count) FlyTo(PlaceOf(Append(carried)));
        else if (target >= 0)
        {
            Put(carried, target);
            FlyTo(PlaceOf(target));
        }
        else
        {
            if (from >= 0 && IsOver(itemShow.NCItemScroll.Object, pointer))
            {
                userCards.RemoveAt(from);
                startPos = Object.Rect.PointFromWorld(itemShow.NCItemScroll.Object.Rect.GetCenterPos());
            }
            FlyTo(startPos);
        }
    }

    public void ShowPrices(List<NCItem> items, bool showAnim)
    {
        foreach (var item in items) item.SetEnergy(GamePara.GetCastleParts(item.id).GetVal("castlecorecost", 0), userCards.Contains(item.id));
    }

    static bool IsOver(SceneObject what, Vector2 pointer) => ZUITool.instance?.uiCamera.IsOver(what.Rect, pointer) == true;

    bool Lift(int part, int slot, Vector3 place)
    {
        if (carried != 0) return false;
        ZSoundTool.PlaySound("Effect_plugin_Up");
        (carried, from, startPos) = (part, slot, place);
        moveCard.Load(part, isFixed: false);
        moveCard.Object.Active = true;
        moveCard.Transform.LocalPosition = place;
        if (slot >= 0) slots[slot].SetCarried(true);
        return true;
    }

    /// <summary>Adds a part behind the others, or moves it there.</summary>
    /// <returns>Its slot.</returns>
    int Append(int part)
    {
        RemoveOwn(part);
        userCards.Add(part);
        return userCards.Count - 1;
    }

    /// <summary>Puts a part in the place of another. The two change places when both are in the deck.</summary>
    void Put(int part, int target)
    {
        if (userCards[target] == part) return;
        var old = userCards.FindIndex(modelCardLength, card => card == part);
        if (old >= 0) userCards[old] = userCards[target];
        userCards[target] = part;
    }

    void RemoveOwn(int part)
    {
        if (userCards.FindIndex(modelCardLength, card => card == part) is >= 0 and var old) userCards.RemoveAt(old);
    }

    Vector3 PlaceOf(int slot) => Object.Rect.PointFromWorld(slots[slot].Object.Rect.GetCenterPos());

    void FlyTo(Vector3 place)
    {
        carried = 0;
        downMask.Active = true;
        moveCard.Transform.Tween(Prop.LocalPosition, place, FlyTime).With(Ease.CubicOut).WhenDone(() =>
        {
            moveCard.Object.Active = downMask.Active = false;
            FlushUserCard();
        });
    }
}
