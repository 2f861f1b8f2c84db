using System.Collections;

namespace Keepfall.Game;

/// <summary>Lists everything that a draw or a purchase gave, and offers to do it again.</summary>
[Placeholder("rewards")]
public sealed class ShowAllAwardPanel : QelSingleton<ShowAllAwardPanel>
{
    public List<Prize> prizes { get; private set; } = [];

    /// <param name="prizeTrans">Where the prizes fly from.</param>
    /// <param name="leftAction">Does it again.</param>
    /// <param name="costData">What that costs.</param>
    public void Open(List<Prize> prizes, UiRect? prizeTrans, Action? leftAction, string leftButString, Action? closeAction, Hashtable? costData, Prize? extraPrize)
    {
        this.prizes = prizes;
        if (prizes.Count > 0) ZUITool.instance?.ShowPrizeTip(prizes, trans: prizeTrans);
    }
}
