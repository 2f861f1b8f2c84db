using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A chest that opens at a number of daily points.</summary>
public sealed class TaskActiveAwardItem : Component
{
    public VStatusController statusController = null!;
    public Label complateCount = null!;
    public Button getRewardBut = null!;
    public Image box = null!;
    public BoxSkeletonAnim openBox = null!;
    public SceneObject boxShakeFxTrans = null!, boxUpFxTrans = null!;

    int _activeId, _activationCanGet, _boxToolId, _status;
    List<(int, int, int)>? _extraPrize;

    string ShakeName => nameof(TaskActiveAwardItem) + _activeId;

    public void Load(Hashtable data)
    {
        _activeId = data.GetVal("active_id", 0);
        _activationCanGet = data.GetVal("need_active", 0);
        _boxToolId = GamePara.GetCurrentDanBoxToolId(data.GetVal("prize", 0));
        _extraPrize = Prize.StrToPrizeList(data.GetVal<string>("add_prize")) is { Count: > 0 } extra
            ? extra.ConvertAll(static prize => (prize.itemId, prize.count, prize.count)) : null;
        complateCount.Text = _activationCanGet.ToString();
        var chest = new Chest(new() { ["boxid"] = _boxToolId });
        box.Sprite = chest.Picture;
        openBox.ShowOpened(chest.Row.GetVal("modelid", ""));
        Ui.InitBoxShakeAnim(ShakeName, box.Object.Rect);
    }

    /// <param name="points">Those on show, which may still be counting up.</param>
    public void FlushProgress(int points)
    {
        _status = Player.dailyActiveRewardDatas!.GetValueOrDefault(_activeId).GetVal("status", 0);
        Ui.StopBoxShareAnimByName(ShakeName);
        statusController.Apply(points < _activationCanGet || _status == 0 ? "未达成" : _status == 1 ? "可领取" : "已领取");
        if (points < _activationCanGet || _status != 1) return;
        if (boxShakeFxTrans.ChildCount == 0)
        {
            ZResTool.ShowEffect("UI_box_shake", boxShakeFxTrans);
            ZResTool.ShowEffect("UI_box_up", boxUpFxTrans);
        }
        Ui.PlayBoxShakeAnimByName(ShakeName, 1.3f, 10, 10);
    }

    protected override void OnWake() => getRewardBut.AddListener(_ClickItem);

    protected override void OnDestroy() => ZUITool.instance?.RemoveBoxShareAnim(ShakeName);

    void _ClickItem()
    {
        switch (_status)
        {
            case 0:
                Ui.OpenToolDialog(_boxToolId, getRewardBut.Transform.Position, extraPrize: _extraPrize);
                break;
            case 1:
                Ui.StopBoxShareAnimByName(ShakeName);
                Player.GetActivationReward(_activeId, static () => TaskDialog.FlushTaskData(TaskDialog.TaskType.日常任务));
                break;
            default:
                Ui.ShowMessage("已领取该奖励");
                break;
        }
    }
}
