/*
 * Shows one candidate as a prize with its count and reports clicks by passing itself on, so that
 * the listener can read the candidate from data, which Load must set first.
 */
namespace Keepfall.Game;

/// <summary>A tile of the fragment picker.</summary>
public sealed class SynthesisSelectItem : Component
{
    public AwardTemp awardTemp = null!;
    public Button selectBut = null!;
    public SceneObject picked = null!;

    public event QelEvent<SynthesisSelectItem>? OnSelect;

    public Fragments data { get; private set; } = null!;

    public void Load(Fragments candidate)
    {
        data = candidate;
        awardTemp.Load(data.AsPrize(), showCount: true);
    }

    protected override void OnWake() => selectBut.AddListener(() => OnSelect?.Invoke(this));
}
