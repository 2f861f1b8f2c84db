namespace Keepfall.Engine;

/// <summary>
/// An animation state machine driven by parameters. The states are <see cref="AnimatorState"/> components on descendants; each layer runs
/// independently and starts in its first state.
/// </summary>
public sealed class StateAnimator : Component
{
    readonly Dictionary<string, (ParameterKind Kind, float Value)> values = [];
    readonly List<AnimatorLayer> layers = [];
    SceneObject? states;

    /// <summary>Raised with the name of each named <see cref="TimedCall"/> that a state reaches.</summary>
    public event Action<string>? Happened;

    public AnimatorParameter[] Parameters { get; set; } = [];

    /// <summary>The object that holds the states, by default this one. Setting it restarts the animator.</summary>
    public SceneObject? States
    {
        get => states;
        set
        {
            states = value;
            if (Running) Restart();
        }
    }

    public float Speed { get; set; } = 1;

    public int LayerCount => layers.Count;

    /// <summary>The name of a layer's present state; empty when it has none.</summary>
    public string StateOf(int layer = 0) => layer < layers.Count ? layers[layer].Now?.Name ?? "" : "";

    public void SetWeight(int layer, float weight)
    {
        if (layer < layers.Count) layers[layer].Weight = weight;
    }

    /// <summary>Null for an unknown parameter.</summary>
    public ParameterKind? KindOf(string parameter) => values.TryGetValue(parameter, out var known) ? known.Kind : null;

    /// <summary>The parameter's value; bools and triggers are 1 when set, unknown ones 0.</summary>
    public float Get(string parameter) => values.GetValueOrDefault(parameter).Value;

    public bool IsSet(string parameter) => Get(parameter) != 0;

    /// <summary>An unknown parameter is logged.</summary>
    public void Set(string parameter, float value)
    {
        if (KindOf(parameter) is { } kind) values[parameter] = (kind, value);
        else Log.Warning($"{Object.Path}: the animator has no parameter '{parameter}'");
    }

    public void Set(string parameter, bool on) => Set(parameter, on ? 1f : 0);

    /// <summary>Sets a trigger; it stays set until a transition consumes it.</summary>
    public void Fire(string trigger) => Set(trigger, 1);

    public void Toggle(string parameter) => Set(parameter, !IsSet(parameter));

    public AnimatorState? FindState(string name, int layer = 0) => layer < layers.Count ? layers[layer].Find(name) : null;

    /// <summary>How long a state's animation lasts.</summary>
    public float DurationOf(AnimatorState state) =>
        state.Duration > 0 ? state.Duration
        : Get<ClipPlayer>()?.Find(state.Animation)?.Duration ?? Get<Skeleton>()?.FindAnimation(state.Animation)?.Duration ?? 0;

    /// <summary>Goes to a state at once, whatever the parameters. False when there is none of that name.</summary>
    public bool Go(string state, int layer = 0)
    {
        if (FindState(state, layer) is not { } found) return false;
        layers[layer].Enter(found);
        return true;
    }

    /// <summary>Resets the parameters and puts each layer in its first state.</summary>
    public void Restart()
    {
        values.Clear();
        foreach (var parameter in Parameters) values[parameter.Name] = (parameter.Kind, parameter.Value);
        foreach (var layer in layers) layer.Leave();
        layers.Clear();
        foreach (var state in (states.Live() ?? Object).FindAllBelow<AnimatorState>(inactiveToo: true))
        {
            while (layers.Count <= state.Layer) layers.Add(new(this, layers.Count));
            layers[state.Layer].States.Add(state);
        }
        foreach (var layer in layers) layer.EnterFirst();
    }

    internal void Tell(TimedCall call)
    {
        call.Call?.Invoke();
        if (call.Name != "") Happened?.Invoke(call.Name);
    }

    protected override void OnEnable()
    {
        if (layers.Count == 0) Restart();
    }

    protected override void OnMotion()
    {
        for (var i = 0; i < layers.Count; i++) layers[i].Advance(Time.ExactDelta * Speed);
    }
}
