namespace Keepfall.Game;

/// <summary>Presents a skill or a castle part that the player got.</summary>
[Placeholder("skills")]
public sealed class GetLegendSkillPanel : AwardPanel
{
    /// <summary>The headline.</summary>
    public Label? tx_TopTip;

    public Prize? prize { get; private set; }

    /// <param name="isShowProgress">Shows how many more fragments it takes.</param>
    public void Open(Prize prize, bool isShowProgress) => this.prize = prize;
}
