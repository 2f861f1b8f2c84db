namespace Keepfall.Game;

/// <summary>A row of the list of waystones.</summary>
public sealed class NewPveDialogGodItem : Component
{
    public VStatusController statusController = null!;
    public Label godName = null!, godRate = null!;
    public Slider rateSlider = null!;

    /// <summary>Shines while the stone waits to be woken.</summary>
    public SceneObject ready = null!;

    PveGod _god = null!;

    public event Action? OnChosen;

    public void Load(PveGod god)
    {
        _god = god;
        godName.Text = god.rangeName;
        var isAwake = NewPveMapData.GodUnlock(god.id);
        statusController.Apply(isAwake ? "JiHuo" : "WeiJiHuo");
        var (now, max) = NewPveMapData.RateOf(god);
        godRate.Text = $"{now * 100 / max}%";
        rateSlider.Part = (float)now / max;
        ready.Active = !isAwake && now == max;
    }

    /// <summary>Moves the map to the stone.</summary>
    public void Click()
    {
        OnChosen?.Invoke();
        NewPveWidget.instance?.pveMap?.MoveCenter(_god.pos, animation: true);
    }
}
