namespace Keepfall.Game;

/// <summary>Where objects of the map's models wait, out of sight, until one is needed again.</summary>
public sealed class NewPveTemplatePool : Component
{
    static NewPveTemplatePool? _instance;

    public static NewPveTemplatePool? instance => _instance.Live();

    protected override void OnWake()
    {
        _instance = this;
        Object.Active = false;
    }

    protected override void OnDestroy() => PveModel.ClearPool();
}
