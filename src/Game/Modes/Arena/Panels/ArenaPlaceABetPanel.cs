/*
 * Shows the total bet on each fighter and lets a player who isn't fighting put one stake on either
 * side. A click is checked in PlaceABetClick, sent by Place, and once accepted turned into flying
 * coins by Fly, whose callbacks count the total up. The flying flag spans the request and the
 * flight: it blocks a second bet and keeps arena updates from overwriting the totals. It is
 * cleared on refusal, at the last coin, and whenever the panel is told to show or hide.
 */
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The stakes on both fighters, and the player's own bet.</summary>
public sealed class ArenaPlaceABetPanel : ArenaObjElement_CheckUpdate
{
    /// <summary>Of each coin that flies. All together are the stake.</summary>
    const int CoinValue = 20, Stake = 100;

    /// <summary>
    /// These are the values sent as the side of a bet and kept in placeABetStatus, where 0 means no
    /// bet yet.
    /// </summary>
    const int OnMaster = 1, OnChallenger = 2;
    const int OncePerFightText = 1221;

    public Label leftCoinText = null!, rightCoinText = null!;
    public Button leftPlaceABetButton = null!, rightPlaceABetButton = null!;

    public Label leftPlaceABetText = null!, rightPlaceABetText = null!;

    /// <summary>The price on each button, until the player has bet.</summary>
    public SceneObject leftPrice = null!, rightPrice = null!;

    public UiRect leftIconImage = null!, rightIconImage = null!;

    /// <summary>Coins fly, so the totals keep what they show.</summary>
    bool flying;

    /// <summary>
    /// Below 1000 the number stands as it is, so 999 stays 999, while 1500 becomes 1.5K.
    /// </summary>
    public static string Short(int coins) => coins < 1000 ? $"{coins}" : $"{coins / 1000f:0.0}K";

    protected override void OnWake()
    {
        base.OnWake();
        leftPlaceABetButton.Clicked += () => PlaceABetClick(OnMaster);
        rightPlaceABetButton.Clicked += () => PlaceABetClick(OnChallenger);
    }

    protected override void ArenaObjActiveByUserType_OnUpdateActive(bool active)
    {
        base.ArenaObjActiveByUserType_OnUpdateActive(active);
        // Coins from an earlier showing may still land; with the flag down their callback does
        // nothing.
        flying = false;
    }

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType) => StandStill(Object.Rect, active, userType, lastType);

    protected override void ArenaMatchWidget_OnUpdateArenaData()
    {
        var arena = Arena!;
        if (!flying)
        {
            leftCoinText.Text = Short(arena.masterBet);
            rightCoinText.Text = Short(arena.challengerBet);
        }
        // After a bet only the chosen side keeps its button: with status 1 the right one goes,
        // with 0 both stay.
        leftPlaceABetButton.Object.Active = arena.placeABetStatus != OnChallenger;
        rightPlaceABetButton.Object.Active = arena.placeABetStatus != OnMaster;
        leftPlaceABetText.Text = rightPlaceABetText.Text = arena.placeABetStatus == 0 ? "竞猜" : "已竞猜";
        leftPrice.Active = rightPrice.Active = arena.placeABetStatus == 0;
        // In a fight the keys belong to the buttons that show it.
        foreach (var button in (Button[])[leftPlaceABetButton, rightPlaceABetButton]) button.Get<HotKey>()!.Enabled = !arena.startFight;
    }

    static void Refuse(string why) => ZUITool.instance?.ShowMessage(why);

    void PlaceABetClick(int side)
    {
        var own = ZUserData.instance!.userId;
        if (Arena is not { masterData: { } master, challengerData: { } challenger } arena) Refuse("当前没有战斗,不能下注");
        else if (master.userId == own) Refuse("擂主无法下注");
        else if (challenger.userId == own) Refuse("挑战者无法下注");
        else if (arena.placeABetStatus != 0) Refuse(Language.Get(OncePerFightText));
        else if (!flying) Place(arena, side);
    }

    void Place(ArenaData arena, int side)
    {
        // Read before sending, so the count starts from the old total even if the arena's data
        // changes before the answer.
        var before = side == OnMaster ? arena.masterBet : arena.challengerBet;
        flying = true;
        ArenaMatchWidget.SendArenaAction_PlaceABet(arena.arenaZoneID, arena.arenaID, side, accepted =>
        {
            // By the time of the answer the panel may be gone or the player in another arena, and
            // the bet must not be marked there.
            if (!accepted || this.Live() is null || Arena is not { } now || now.arenaID != arena.arenaID)
            {
                flying = false;
                return;
            }
            // The room's chat keeps the bet, and each copy of the arena takes it from there.
            if (TServer.instance?.GetTalkUser(ZUserData.instance!.userId) is { } own) (own.sourceData ??= [])["betstatus"] = side;
            arenaMatchWidget.SetLastDataIsCurrent();
            now.placeABetStatus = side;
            // The flag is still up here, so an update during the flight renews the buttons but not
            // the totals.
            Fly(side, before);
            arenaMatchWidget.ArenaDataChanged();
            ZUserData.instance!.FlushUserInfo();
        });
    }

    void Fly(int side, int before)
    {
        var (from, icon, total) = side == OnMaster ? (leftPlaceABetButton, leftIconImage, leftCoinText) : (rightPlaceABetButton, rightIconImage, rightCoinText);
        // With 300 before, five coins of 20 carry the total to 400, and the coin that reaches 400
        // ends the flight.
        ZUIEffect.current!.AddItemEffect(
            ZUIEffect.AddItemType.Coin, before, before + Stake, CoinValue, from.Object.Rect.GetCenterPos(), icon.GetCenterPos(), icon, reached =>
            {
                if (!flying || this.Live() is null) return;
                ZSoundTool.PlaySound("get_Gem");
                ZResTool.ShowEffect("UI_coinShow_Collect", icon.Object);
                Count(total, reached);
                if (reached < before + Stake) return;
                flying = false;
                // Catches up with the arena's own totals, which were held back during the flight.
                if (Arena is not null) ArenaMatchWidget_OnUpdateArenaData();
            });
    }

    static void Count(Label total, int coins)
    {
        total.Text = Short(coins);
        // The next coin can land within the .2 seconds of the last bounce, so that one is stopped
        // first.
        total.Transform.StopTweens();
        total.Transform.LocalScale = new(1.8f);
        total.Transform.Tween(Prop.Scale, System.Numerics.Vector3.One, .2f).With(Ease.BackOut);
    }
}
