namespace Keepfall.Game;

/// <summary>A link between two units, whose parts stretch along one axis with the distance.</summary>
public sealed class EffectLink_LDGJ_fx : Component
{
    public enum ZhouXiang
    {
        X,
        Y,
        Z,
    }

    readonly List<(Transform Part, float Scale)> defaultScales = [];

    /// <summary>The parts that stretch, each at its scale for a distance of 1.</summary>
    public Transform[] scaleControlTrans = [];

    public ZhouXiang Zhou;

    public void Init() => SetDistance(1);

    public void SetDistance(float distance)
    {
        foreach (var (part, scale) in defaultScales) SetScale(part, Zhou, scale * distance);
    }

    public void SetDefault(ZhouXiang axis, int value)
    {
        foreach (var (part, _) in defaultScales) SetScale(part, axis, value);
    }

    protected override void OnWake()
    {
        foreach (var part in scaleControlTrans)
        {
            if (part.IsLive()) defaultScales.Add((part, part.LocalScale[(int)Zhou]));
            else Log.Error($"EffectLink_LDGJ_fx设置有问题:{Object.GetPath()}");
        }
    }

    static void SetScale(Transform part, ZhouXiang axis, float value)
    {
        if (axis is < ZhouXiang.X or > ZhouXiang.Z) return;
        var scale = part.LocalScale;
        scale[(int)axis] = value;
        part.LocalScale = scale;
    }
}
