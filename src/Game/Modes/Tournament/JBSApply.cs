/*
 * Offers the entry to a tournament run, free or for tickets, and lies over JBSWidget until a run
 * exists. JBSWidget.NeedFlushData opens it and decides whether the entry is free. ClickBaoming
 * checks the day and the tickets, then applies at the server; on success the trophies are loaded
 * anew, and NeedFlushData hides this screen. Ticket counts are read from the user's data through
 * Owned.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Covers the tournament while the player isn't in a run, and sells entries and tickets.</summary>
public sealed class JBSApply : Component
{
    const int NoEntriesText = 610, TicketText = 631, BoughtText = 867;
    const string Tickets = "jbs_ticket";

    /// <summary>
    /// Index 0 is for a price the player can pay, 1 for one he can't.
    /// </summary>
    static readonly Color[] ConstTextColor = [Color.White, Color.Parse("#ff6c5c")];

    public Button btn_free = null!, btn_costGem = null!, but_BuyTicket = null!, but_TicketText = null!, but_TicketLogo = null!;
    public Label text_ticketCount = null!, text_CostText = null!;

    /// <summary>What to know, a paragraph each.</summary>
    public Label[] text_shuoming = [];

    bool isFree;

    static int Owned => Player.GetUser().GetVal(Tickets, 0);

    public void Open(bool isFree)
    {
        this.isFree = isFree;
        Object.Active = true;
        btn_free.Object.Active = isFree;
        btn_costGem.Object.Active = !isFree;
        // Zip ends with the shorter side: with three labels and four paragraphs, the fourth isn't
        // shown.
        foreach (var (label, text) in text_shuoming.Zip(Language.Get(LanguageValueType.锦标赛说明).Split('_'))) label.Text = text;
        SetTicketCount(Owned);
    }

    public void SetTicketCount(int count)
    {
        text_CostText.Text = $"x{GamePara.TROPHY_APPLAY_TICKET}";
        text_CostText.Color = ConstTextColor[count < GamePara.TROPHY_APPLAY_TICKET ? 1 : 0];
        text_ticketCount.Text = $"x{count}";
    }

    protected override void OnWake()
    {
        btn_free.Clicked += ClickBaoming;
        btn_costGem.Clicked += ClickBaoming;
        but_BuyTicket.AddListener(ClickAddTicket);
        but_TicketText.Clicked += () =>
        {
            // The text holds title and body, parted by a bar. It is read at the click, so the body
            // names the present number of tickets.
            var parts = Language.Get(TicketText).Split('|');
            Ui.ToolDialog(parts[0], parts[1].QelFormat(Owned), but_TicketText.Object.Rect.GetCenterPos());
        };
        but_TicketLogo.Clicked += () => Ui.ToolDialog(ItemId.TournamentTicket, but_TicketLogo.Object.Rect.GetCenterPos());
    }

    void ClickBaoming()
    {
        // The day may have ended since the screen opened.
        if (Ui.IsClosed(SystemType.锦标赛)) return;
        // The limit counts entries already made: with a limit of 5, the fifth is allowed at a
        // day_count of 4, and at 5 the player is refused.
        if (GamePara.gameConfig.GetVal("jbslimit_time", 0) <= Player.TrophyData.GetVal("day_count", 0))
        {
            Ui.DialogOpen(Language.Get(NoEntriesText));
            return;
        }
        ZSoundTool.PlaySound("Btn_SetOn");
        if (!isFree && Owned < GamePara.TROPHY_NEED_Ticket)
        {
            ClickAddTicket();
            return;
        }
        // Locked before the call, so that a second click can't apply twice while the answer is on
        // its way.
        SetInteractable(false);
        ZServer.instance?.Call("TrophyGameApply", (code, _) =>
        {
            if (code != 0)
            {
                AllowEntry();
                return;
            }
            // The price is taken off the local count here, so that Owned is right before any new
            // user data arrives.
            if (!isFree) Player.GetUser()![Tickets] = Owned - GamePara.TROPHY_APPLAY_TICKET;
            // Until the run shows, a second click would enter again. The screen may live on until the next run.
            ZUserData.WhenDone(Player.FlushAllTrophys(static () => JBSWidget.instance?.NeedFlushData()), _ => AllowEntry());
        });
    }

    /// <summary>
    /// Answers can come after the screen is gone, and its buttons mustn't be touched then.
    /// </summary>
    void AllowEntry()
    {
        if (this.IsLive()) SetInteractable(true);
    }

    void SetInteractable(bool on) => btn_free.Interactable = btn_costGem.Interactable = on;

    /// <summary>
    /// Tickets are bought only once the dialog reports a count; if no dialog opens, nothing is
    /// subscribed.
    /// </summary>
    void ClickAddTicket() => Ui.OpenBuySomeDialog(GamePara.JBS_TICKET_SHOPING_DATA)?.Buy += BuyJbsTicket;

    void BuyJbsTicket(int count) => Player.BuyJbsTicket(count, () =>
    {
        Ui.ShowMessage(Language.Get(BoughtText));
        ZWidgetBase.current?.FlushMoney();
        if (this.IsLive()) SetTicketCount(Owned);
    });
}
