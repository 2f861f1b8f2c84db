using System.Numerics;

namespace Keepfall.Game;

/// <summary>A servant whose view hears of every animation request, also of one without a name, and picks the speed itself.</summary>
public sealed class NFServantIgnoreEmptyAnim : NFServant
{
    public override void PlayAnim(string? action, Vector3 angle, bool isLoop, bool isStop, float playSpeed)
    {
        try
        {
            RaisePlayAnim(action ?? "", angle, isLoop, isStop, 0);
        }
        catch (Exception e)
        {
            Log.Error(this, e);
        }
    }
}
