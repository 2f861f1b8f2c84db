/*
 * Shows one card with its fragments and hands itself to the callback from Load when its button is
 * clicked. Loading it again replaces both the card and the callback.
 */
namespace Keepfall.Game;

/// <summary>A card in the dialog that asks for fragments.</summary>
public sealed class DonateSkillTemp : Component
{
    public MargeSkillMainUiShow face = null!;
    public FragmentBar chips = null!;
    public Button selectBT = null!;

    Action<DonateSkillTemp>? clicked;

    public CardState card { get; private set; } = null!;

    public void Load(CardState card, Action<DonateSkillTemp> clicked)
    {
        (this.card, this.clicked) = (card, clicked);
        face.Show(card);
        chips.Show(card);
    }

    protected override void OnWake() => selectBT.Clicked += () => clicked?.Invoke(this);
}
