namespace Keepfall.Game;

/// <summary>Narrows a hero's sight with each layer. All layers share one countdown.</summary>
public sealed class BuffState_Blind : BuffStateAction
{
    int buffCount;

    /// <summary>The radius in which the hero still sees, as a factor on the controller's <c>BlindRadius</c>.</summary>
    public static float GetBlindSizeRate(int buffCount) => buffCount switch { 1 => 4, 2 => 2.7f, _ => 1.5f };

    public override void Update(NFUnit parentUnit, List<BuffStateElement> buffStateElements, bool stopLogic)
    {
        var left = LongestTime() - QelFixedUpdateManager.deltaTime;
        // A layer without its unit must not hold the countdown up: it expires.
        foreach (var layer in buffStateElements) layer.RemainingTime = layer.LiveUnit is null ? -1 : left;

        var count = buffStateElements.Count;
        if (count == buffCount || parentUnit is not NFRole) return;
        if (buffCount == 0) parentUnit.AddPConver(NFUnit.StatusType.BLIND, true);
        if (count == 0) parentUnit.RemovePConver(NFUnit.StatusType.BLIND, true);
        if (buffCount > 0) parentUnit.RemovePConver(NFUnit.StatusType.BLINDSIZE, GetBlindSizeRate(buffCount));
        if (count > 0) parentUnit.AddPConver(NFUnit.StatusType.BLINDSIZE, GetBlindSizeRate(count));
        buffCount = count;
    }
}
