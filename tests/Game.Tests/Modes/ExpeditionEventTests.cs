/*
 * Lets a scripted server refuse the choice made in an expedition event and checks when the dialog
 * closes all the same.
 */
using System.Collections;

namespace Keepfall.Game.Tests;

public sealed class ExpeditionEventTests : HubTest
{
    /// <summary>The server may have applied the choice, though its answer was lost.</summary>
    [Fact]
    public void An_event_lets_the_player_go_when_his_choice_was_refused_twice()
    {
        GameTables.Load();
        Connect();
        Server.Answer = static (method, _) => method == "ClientGetEventResult" ? (1, "这里没有事件") : (0, null);
        var dialog = Ui.Open<BigMapChangeEventDialog>()!;
        var closed = dialog.Open(new() { ["posid"] = 473, ["event_result"] = new List<int> { 6, -4 } }, GamePara.bigmap_event[1]);
        dialog.confirmBt.Click();
        // This click comes before the first is answered and does not close the dialog; a cancel
        // after the refusal does.
        dialog.cancelBt.Click();
        Run(1);
        Assert.False(closed.complate);
        dialog.cancelBt.Click();
        Run(1);
        Assert.True(closed.complate);
    }
}
