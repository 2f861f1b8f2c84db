namespace Keepfall.Game;

/// <summary>Each hit renews the earlier ones; a full stack stops the servant's logic until the last layer has left.</summary>
public sealed class BuffState_Interference : BuffStateAction
{
    /// <summary>Seconds that the layers last before and after the stack is full.</summary>
    float stayTime, interferenceTime;

    bool interferenceState;

    public override void AddElementChanged()
    {
        if (Layers.Count >= buffState.rules.MaxLayer && !interferenceState)
        {
            interferenceState = true;
            buffState.parent.AddPConver(NFUnit.StatusType.STOPLOGIC, true);
        }
        foreach (var layer in Layers) layer.RemainingTime = interferenceState ? interferenceTime : stayTime;
    }

    public override void Pause()
    {
        base.Pause();
        if (!interferenceState) return;
        interferenceState = false;
        buffState.parent.RemovePConver(NFUnit.StatusType.STOPLOGIC, true);
    }

    protected override void Read(NFBuff buffUnit)
    {
        stayTime = buffUnit.GetP<float>("interval");
        interferenceTime = buffUnit.GetP<float>("干扰时间");
    }
}
