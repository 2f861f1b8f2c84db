using System.Collections;

namespace Keepfall.Game;

/// <summary>A death animation at half speed that falls out of the picture and then ends.</summary>
public sealed class HuanXiongPaoSheDie_Effect : RigEffect
{
    /// <summary>World units a second squared.</summary>
    public float g = 10;

    /// <summary>The world height at which the fall ends.</summary>
    public float minY = -10;

    public override void MyStart()
    {
        base.MyStart();
        Rig.Play(0, "die1");
        Rig.Speed = .5f;
        if (NFFight.current is not null) Life.Run(this, FallTask());
    }

    public override void MyStop()
    {
        Rig.Clear(0);
        End();
    }

    IEnumerator FallTask()
    {
        yield return null;
        var speed = 0f;
        while (Transform.Position.Y > minY)
        {
            yield return null;
            speed += g * QelFixedUpdateManager.deltaTime;
            Transform.Position = Transform.Position.AddY(-speed * QelFixedUpdateManager.deltaTime);
        }
        MyStop();
    }
}
