using System.Numerics;

namespace Keepfall.Game;

/// <summary>The board that pops up for a few seconds at each goal.</summary>
public sealed class DeadBallTips : Component
{
    const float StayTime = 3.5f;

    public DeadBallItemInfo selfInfo = null!, otherInfo = null!;

    Tween leaving;

    public void Load(DeadBallInfo self, DeadBallInfo other)
    {
        Object.Active = false;
        selfInfo.Load(self);
        otherInfo.Load(other);
    }

    public void ShowInfo(bool selfGetScore)
    {
        // The last goal's board must not take this one away with it.
        leaving.Stop(complete: true);
        Object.Active = true;
        Transform.LocalScale = new(.2f);
        Transform.Tween(Prop.Scale, Vector3.One, .4f).WhenDone((selfGetScore ? selfInfo : otherInfo).GetScoreShow);
        leaving = Transform.Tween(Prop.Scale, Vector3.Zero, .6f).After(StayTime).WhenDone(Hide);
    }

    void Hide()
    {
        Object.Active = false;
        selfInfo.Close();
        otherInfo.Close();
    }
}
