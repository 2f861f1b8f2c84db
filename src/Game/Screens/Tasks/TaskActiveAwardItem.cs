/*
 * Drives one chest on the scale of daily points. Load comes first, as it sets the id and the
 * points needed that FlushProgress looks up and compares. FlushProgress then stores the status by
 * which a click shows the contents, claims them or reports them as taken.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A chest that opens at a number of daily points.</summary>
public sealed class TaskActiveAwardItem : Component
{
    public PrizeChest chest = null!;
    public Label complateCount = null!;
    public Button getRewardBut = null!;

    int _activeId, _activationCanGet, _boxToolId, _status;
    List<(int, int, int)>? _extraPrize;

    public void Load(Hashtable data)
    {
        _activeId = data.GetVal("active_id", 0);
        _activationCanGet = data.GetVal("need_active", 0);
        _boxToolId = GamePara.GetCurrentDanBoxToolId(data.GetVal("prize", 0));
        // Null, not an empty list, stands for no extra prizes.
        _extraPrize = Prize.StrToPrizeList(data.GetVal<string>("add_prize")) is { Count: > 0 } extra
            ? extra.ConvertAll(static prize => (prize.itemId, prize.count, prize.count)) : null;
        complateCount.Text = _activationCanGet.ToString();
        chest.Load(new Chest(new() { ["boxid"] = _boxToolId }).Model);
    }

    /// <param name="points">Those on show, which may still be counting up.</param>
    public void FlushProgress(int points)
    {
        _status = Player.dailyActiveRewardDatas!.GetValueOrDefault(_activeId).GetVal("status", 0);
        // The chest stays shut until the shown points reach its mark: at 35 of 40 it is drawn with
        // 0 even if the status is 1. Only the drawing is held back; _status keeps the player's
        // value.
        chest.Show(points < _activationCanGet ? 0 : _status);
    }

    protected override void OnWake() => getRewardBut.AddListener(_ClickItem);

    void _ClickItem()
    {
        switch (_status)
        {
            case 0:
                Ui.OpenToolDialog(_boxToolId, getRewardBut.Transform.Position, extraPrize: _extraPrize);
                break;
            case 1:
                chest.StandStill();
                Player.GetActivationReward(_activeId, static () => TaskDialog.FlushTaskData(TaskDialog.TaskType.日常任务));
                break;
            default:
                Ui.ShowMessage("已领取该奖励");
                break;
        }
    }
}
