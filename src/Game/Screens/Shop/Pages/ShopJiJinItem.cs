/*
 * Shows one step of the growth fund and lets the player claim it. The look depends on the step's
 * status and on whether the fund was bought, so the item has to be loaded again when either
 * changes.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>A step of the growth fund.</summary>
public sealed class ShopJiJinItem : Component
{
    const int Reached = 1, Taken = 2, TooEarlyText = 1222, ConditionText = 1223;

    public Image bg = null!;
    public Label getValueText = null!, getConditionText = null!;
    public SceneObject reached = null!, locked = null!, claimable = null!, taken = null!;

    Hashtable _data = [];

    int Status => _data.GetVal("status", 0);

    public void Load(Hashtable data)
    {
        _data = data;
        getConditionText.Text = Language.Get(ConditionText, data.GetVal("level", 0));
        getValueText.Text = data.GetVal("gemCount", "");
        bg.Sprite = ShopSprite(data.GetVal("iconName", "")) ?? bg.Sprite;
        reached.Active = Status == Reached;
        // A reached step shows as locked until the fund is bought, and as claimable from then on.
        locked.Active = Status == Reached && !Player.isBuyFund;
        claimable.Active = Status == Reached && Player.isBuyFund;
        taken.Active = Status == Taken;
    }

    public void OnClick()
    {
        if (Status == Taken) Ui.ShowMessage("您已领取该档成长基金");
        else if (Status != Reached) Ui.ShowMessage(TooEarlyText);
        else if (!Player.isBuyFund) Ui.ShowMessage("请购买成长基金领取该奖励");
        else Player.GetFundPrize(_data.GetVal("level", 0), Claimed, Object.Rect);

        void Claimed()
        {
            // The table is the one in Player.shopFundDatas, so the panel's next scroll also sees
            // this step as taken.
            _data["status"] = Taken;
            this.Live()?.Load(_data);
        }
    }
}
