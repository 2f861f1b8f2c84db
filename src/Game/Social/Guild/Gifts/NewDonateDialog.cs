/*
 * Offers the cards a player may ask for and sends his choice to the server. Show resets the dialog
 * and fills it with tiles from Offered; each tile reports its click to OnClickSkillTemp, which
 * stores it in currentSkillTemp and moves the frame. DonateRequest reads that field and closes the
 * dialog once the server agrees.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Chooses the card whose fragments the player asks his guild for.</summary>
public sealed class NewDonateDialog : DialogBase<NewDonateDialog>
{
    const float GlideSeconds = .2f;

    public SceneObject cards = null!, emptyTip = null!;

    /// <summary>The golden frame round the chosen card.</summary>
    public UiRect selectedIma = null!;
    public DonateSkillTemp skillTemp = null!;
    public Label chosenText = null!;
    public Button requestDonateBT = null!;

    /// <summary>
    /// Null until a tile is clicked; without it no request is sent.
    /// </summary>
    DonateSkillTemp? currentSkillTemp;

    public static void OpenNewDonateDialog() => Next()?.Show();

    protected override void OnWake() => requestDonateBT.Clicked += DonateRequest;

    void Show()
    {
        Load();
        currentSkillTemp = null;
        selectedIma.Object.Active = false;
        chosenText.Text = "选一张想要的卡";
        var offered = Offered();
        emptyTip.Active = offered.Count == 0;
        foreach (var (tile, card) in cards.Fill(skillTemp, offered)) tile.Load(card, OnClickSkillTemp);
    }

    /// <summary>Skills below the top level and locked parts, the rarest first.</summary>
    static List<CardState> Offered()
    {
        var skills = GamePara.nfskill.Values.Where(IsOffered).Select(static row => CardState.OfSkill(row.GetVal("id", 0)))
            .Where(static card => card is { Owned: true, AtTop: false });
        var parts = GamePara.castle_parts.Values.Where(IsOffered).Select(static row => CardState.OfPart(row.GetVal("id", 0)))
            .Where(static card => card is { HasRecord: true, Owned: false });
        // Within one quality the lower level comes first: quality 4 level 2 stands before quality
        // 4 level 5, and both before quality 3. The id settles ties, so the order doesn't depend
        // on the tables.
        return [.. skills.Concat(parts).OrderByDescending(static card => card.Quality).ThenBy(static card => card.Level).ThenBy(static card => card.Id)];
    }

    static bool IsOffered(Hashtable row) => row.GetVal("donate", 0) == 1;

    void OnClickSkillTemp(DonateSkillTemp tile)
    {
        ZSoundTool.PlaySound("Btn_TagSwitch");
        selectedIma.StopTweens();
        // The first choice places the frame with duration 0, since it was hidden and has no tile
        // to glide from. Tweens are stopped beforehand so that two quick clicks don't pull it both
        // ways.
        selectedIma.Tween(Prop.Position, tile.Object.Rect.GetCenterPos(), currentSkillTemp is null ? 0 : GlideSeconds);
        selectedIma.Object.Active = true;
        currentSkillTemp = tile;
        chosenText.Text = tile.card.Name + "：其他成员可以把自己的碎片送给你";
    }

    void DonateRequest()
    {
        // Takes the card out now, so the callback names the card that was sent even if another
        // tile is clicked before the answer.
        if (currentSkillTemp is not { card: var card })
        {
            Ui.ShowMessage("请先选择技能再发起请求！");
            return;
        }
        ZServer.instance!.Call("ApplyGuildDonation", (code, _) =>
        {
            if (code != 0) return;
            Ui.ShowMessage(new WantedCard(card.Id).IsSkill ? "请求技能成功！" : "请求城堡组件成功！");
            Player.FlushUserInfo();
            this.Live()?.Close();
        }, card.Id);
    }
}
