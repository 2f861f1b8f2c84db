namespace Keepfall.Game;

/// <summary>On the greedy chest's model: hides it at the end of an animation and tells the buff's trees.</summary>
public sealed class NFActionMount100701_Anim : UnitScript<NFBuff>
{
    public void AnimComplete(string name)
    {
        Object.Active = false;
        unit.NoticeToTreeEvent(name == "Show" ? "ShowEnd" : "OverEnd", null);
    }
}
