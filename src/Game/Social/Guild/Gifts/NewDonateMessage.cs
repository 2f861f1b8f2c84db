/*
 * Draws one request for fragments and lets other members give to it. Load takes over the server's
 * data and sets every field anew, because a row can be used again for another request. A click
 * runs DonateFunc, which checks the limits, then Give, which calls the server, then Given, which
 * counts the gift and animates it. OnFrame counts down the time and, at zero, tells the server and
 * has the hall panel run DonateTask.
 */
using System.Collections;
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A member's request for fragments, with how many he has got. Others give theirs one at a time.</summary>
public sealed class NewDonateMessage : TempBase
{
    const int CanGive = 42, CannotGive = 43, NoneLeftToday = 177;

    /// <summary>The code with which the server says that the request has ended.</summary>
    const int Gone = -2;

    const float FillSeconds = .3f, FoldSeconds = .2f;

    /// <summary>
    /// Lets a tween drive the slider's value.
    /// </summary>
    static readonly Property<Slider, float> filled = new(static slider => slider.Value, static (slider, value) => slider.Value = value);

    public Image ground = null!;
    public Sprite ownGround = null!, otherGround = null!;
    public PositionBadge position = null!;
    public AwardTemp award = null!;
    public Label itemName = null!, haveNumberText = null!, sliderText = null!, donateBTText = null!;
    public LeftTime leftTime = null!;
    public Slider sliderImage = null!;
    public Button otherInfoBT = null!, otherdonateBT = null!;
    public Color enough, missing;

    Hashtable data = [];
    int count, leftcount;
    DateTime end;

    /// <summary>Keeps a second click from giving again before the first has arrived.</summary>
    bool waits;

    /// <summary>In seconds, as it is shown; 0 when the time is up.</summary>
    int shownTime;

    public int donateId => data.GetVal("id", 0);

    /// <summary>Another member waits for what the player has.</summary>
    public bool canGive => data.GetVal("userid", 0) != Player.userId && leftcount > 0 && Card.Held > 0;

    /// <summary>
    /// Made from data at each use, so it follows the request that was loaded last.
    /// </summary>
    WantedCard Card => new(data.GetVal("goods_id", 0));

    int Target => data.GetVal("target_count", 1);

    public override void Load(object obj)
    {
        data = (Hashtable)obj;
        // The list uses rows again that have folded up.
        Object.Rect.StopTweens();
        // Given folds a completed row to a height of 0; without this a row used again would stay
        // invisible.
        Object.Rect.LocalScale = Vector3.One;
        (count, leftcount, end) = (data.GetVal("count", 0), data.GetVal("leftcount", 0), GamePara.TimeStampToTime(data.GetVal("end_time", 0L)));
        var isMe = data.GetVal("userid", 0) == Player.userId;
        ground.Sprite = isMe ? ownGround : otherGround;
        Get<PersonView>()!.Load(data);
        position.Load(data.GetVal("position", 2));
        award.Load(new Prize(Card.Fragment, 1));
        itemName.Text = Card.Name + "碎片";
        // The cast keeps the fraction: 3 of 10 gives .3, where whole numbers would give 0.
        sliderImage.Value = count / (float)Target;
        sliderText.Text = $"{count}/{Target}";
        otherdonateBT.Object.Active = !isMe;
        if (isMe)
        {
            haveNumberText.Text = "大家正在帮你凑碎片";
            haveNumberText.Color = enough;
        }
        else ShowButton();
        // Time left is never below 0, so -1 makes the next frame draw it, and report the end if it
        // has already come.
        shownTime = -1;
    }

    public void DonateFunc()
    {
        if (waits) return;
        // The checks run from the player's own stock to this request's limit to the day's limit,
        // and the first that fails gives the message.
        if (Card.Held < 1) Ui.ShowMessage("剩余碎片数量不足");
        else if (leftcount < 1) Ui.ShowMessage("捐赠次数已达上限");
        else if (Player.GetUser().GetVal("donation_day_num", 0) >= GamePara.gameConfig.GetVal("juanzengcishu_limit", 0))
            Ui.ShowMessage(Language.Get(NoneLeftToday));
        else Give();
    }

    protected override void OnFrame()
    {
        // Rounding up shows 1 while .4 seconds are left, so 0 appears only when the end has been
        // reached.
        var left = Math.Max(0, (int)Math.Ceiling((end - GamePara.GetServerTime()).TotalSeconds));
        // The label changes once a second, and the call at zero goes out once per Load instead of
        // in each frame.
        if (left == shownTime) return;
        shownTime = left;
        leftTime.SetVal(TimeSpan.FromSeconds(left));
        if (left == 0) ZServer.instance?.CallWithoutMask("GuildDonationIsEnd", static (_, _) => Hall?.DonateTask(), donateId);
    }

    protected override void OnWake()
    {
        otherdonateBT.Clicked += DonateFunc;
        otherInfoBT.Clicked += () => Ui.OpenMessageTip(data.GetVal("userid", 0), otherInfoBT.Object.Rect, data);
    }

    static UnionInfoPanel? Hall => NewUnionWidget.instance?.downUi.GetUnionPanel<UnionInfoPanel>(ShowUnionPanel.UnionInfoPanel);

    void ShowButton()
    {
        otherdonateBT.Interactable = canGive;
        donateBTText.Text = Language.Get(canGive ? CanGive : CannotGive);
        // Tells apart the two reasons for a disabled button: with gifts left the stock is shown,
        // even if it is 0, otherwise that the player has already helped.
        haveNumberText.Text = leftcount > 0 ? $"你有 {Card.Held} 个" : "你已经帮过忙了";
        haveNumberText.Color = canGive ? enough : missing;
    }

    void Give()
    {
        waits = true;
        // Kept so that Given can tell whether the row still shows the request that was clicked.
        var request = data;
        ZServer.instance!.Call("DoGuildDonation", (code, answer) =>
        {
            waits = false;
            ZSoundTool.PlaySound("Btn_SetOn");
            // Other codes change nothing here; clearing waits above already lets the player try
            // again.
            if (code == 0) Given(request, (Hashtable?)answer);
            else if (code == Gone) Hall?.DonateTask();
        }, donateId);
    }

    void Given(Hashtable request, Hashtable? prizes)
    {
        Ui.OpenShowAwardWidget(prizes);
        Player.FlushUserInfo(static () => Hall?.LoadDonateLeftCount());
        Card.Flush(() => this.Live()?.ShowButton());
        // The prizes and the player's data are handled in any case. If the row has gone or was
        // loaded with another request meanwhile, this gift must not be counted on it.
        if (this.Live() is null || request != data) return;
        FlyFragment();
        (count, leftcount) = (count + 1, leftcount - 1);
        // Counted here without waiting for the list: 6 of 10 becomes 7/10 at once, and the bar
        // follows.
        sliderText.Text = $"{count}/{Target}";
        sliderImage.Tween(filled, count / (float)Target, FillSeconds);
        // At 10 of 10 the row folds up, delayed by FillSeconds so that the full bar is seen first.
        if (count >= Target) Object.Rect.Tween(Prop.Scale, new(1, 0, 1), FoldSeconds).After(FillSeconds);
    }

    /// <summary>The gift flies from the button to the bar.</summary>
    void FlyFragment()
    {
        // A copy flies, so the picture in the row stays where it is; the copy is destroyed on
        // arrival.
        var fragment = award.Object.Copy(Object);
        fragment.Transform.Position = otherdonateBT.Object.Rect.GetCenterPos();
        fragment.Transform.LocalScale *= .6f;
        fragment.Transform.Tween(Prop.Position, sliderImage.Object.Rect.GetCenterPos(), FillSeconds).WhenDone(fragment.Destroy);
    }
}
