using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Throws a unit, which then falls until it lies on a platform at either side of the field. It falls through those in the middle.</summary>
public sealed class FreeFall : UnitScript
{
    /// <summary>Platforms nearer to the middle of the field than this don't hold it.</summary>
    const float Middle = 5.55f;

    /// <summary>The reach of the search for a platform below, at least.</summary>
    const float Reach = .3f;

    /// <summary>A sideways speed below this ends.</summary>
    const float Slowest = .1f;

    /// <summary>Degrees from the right upwards, and world units a second.</summary>
    public int minAngle = 20;
    public float minLength = 3;

    /// <summary>Templates may set them, but every unit is thrown alike.</summary>
    public int maxAngle = 160;
    public float maxLength = 5;

    /// <summary>Acceleration downwards.</summary>
    public float G = .8f;

    /// <summary>The names of unit values for the speed at first and for the loss of sideways speed a second.</summary>
    public string speedXAtNFCL = "", speedYAtNFCL = "", speedXCutAtNFCL = "";

    /// <summary>Lands on the opposing side's platforms.</summary>
    public bool otherTeam;

    /// <summary>What it lies on.</summary>
    [RunTime] public NFStage? nowStage { get; private set; }

    [RunTime] public Vector2 nowSpeed { get; set; }

    protected override string WithoutUnit => "servant==null";

    protected override void Begin()
    {
        nowSpeed = new Vector2(minLength, 0).Rotate(minAngle, Vector3.UnitZ);
        Run(Fall());
    }

    IEnumerator Fall()
    {
        yield return null;
        var team = (otherTeam ? unit.team?.other : unit.team) ?? (unit.Transform.Position.X > 0 ? NFFight.current!.teamR : NFFight.current!.teamL);
        if (speedXAtNFCL.Length > 0) nowSpeed = nowSpeed.SetX(Need<float>(speedXAtNFCL));
        if (speedYAtNFCL.Length > 0) nowSpeed = nowSpeed.SetY(Need<float>(speedYAtNFCL));
        var braking = speedXCutAtNFCL.Length > 0 ? Need<float>(speedXCutAtNFCL) : 0;
        while (true)
        {
            yield return null;
            MovedownUpdate(team, braking);
        }
    }

    void MovedownUpdate(NFTeam team, float braking)
    {
        var step = QelFixedUpdateManager.deltaTime;
        var place = unit.Transform.Position;
        var reach = MathF.Max(-nowSpeed.Y * step, Reach);
        var stage = team.CheckStage(place, reach, out var bounds);
        if (nowSpeed.Y <= 0 && bounds != default && MathF.Abs(place.Y - bounds.Max.Y) < reach && MathF.Abs(place.X) > Middle)
        {
            nowSpeed = default;
            nowStage = stage;
            unit.PlaceAt(place.SetY(bounds.Max.Y));
            return;
        }
        nowStage = null;
        nowSpeed = nowSpeed.AddY(-G * step);
        unit.PlaceAt(place + (step * nowSpeed).WithZ());
        if (nowSpeed.X == 0) return;
        var sideways = nowSpeed.X - MathF.Sign(nowSpeed.X) * braking * step;
        nowSpeed = nowSpeed.SetX(MathF.Abs(sideways) < Slowest ? 0 : sideways);
    }
}
