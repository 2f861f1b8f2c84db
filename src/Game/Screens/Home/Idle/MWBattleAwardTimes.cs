/*
 * Reads the wins already paid and the daily limit from the user record, and shows what is left.
 */
namespace Keepfall.Game;

/// <summary>How many of today's wins still pay extra.</summary>
public sealed class MWBattleAwardTimes : Component
{
    const int Explanation = 246, SomeLeft = 395, NoneLeft = 396;

    public Button infoBt = null!;
    public Label awardNumber = null!, awardTitle = null!;

    public void Load()
    {
        // With fewer than two numbers the labels stay as they are. 3 of 10 shows 7; 10 of 10 hides
        // the number.
        if (ZMethodTool.Split(ZUserData.instance!.GetUser().GetVal<string>("user_get_dayprize_num"), ',', 0) is not [var taken, var most, ..]) return;
        awardNumber.Object.Active = taken < most;
        awardNumber.Text = (most - taken).ToString();
        awardTitle.Text = Language.Get(taken < most ? SomeLeft : NoneLeft);
    }

    protected override void OnWake() => infoBt.AddToolDialogClick(Explanation, isFlush: true);
}
