/*
 * Checks a new name, shows what it costs and has the server change it. Load must run after
 * opening, as it fills in the price and takes the callback. OnClickSub tests the name first and
 * the price second, and only a confirmed question starts CallChangeName. The price depends on how
 * often the player was renamed, which Renames reads from his user data. The callback runs after a
 * successful change, or when the player leaves to buy what he lacks.
 */
using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>Lets the player choose another name, or proposes one.</summary>
public sealed class EditName : OnceDialog
{
    const int HasCards = 116, FreeThisTime = 117, LacksCards = 118, Costs = 119, Sure = 120, LacksCost = 121, TooFast = 125, Unchanged = 134;

    public InputField inputField = null!;
    public RichText costText = null!, renamecardText = null!;
    public Image costIcon = null!;

    Action? callback;
    /// <summary>
    /// When a proposed name last arrived, in the same seconds as RENAME_RANDOM_TIME. Failed calls
    /// don't move it, so they cost no waiting time.
    /// </summary>
    long lastRandomNameTime;

    /// <summary>How often the player changed his name, and when he last did, in Unix seconds.</summary>
    public static (int Count, long Last) Renames
    {
        // Splits a text of the form "count|time": "3|500" gives (3, 500). A part that is missing
        // or no number counts as 0, so a player without the record is treated as never renamed.
        get
        {
            var parts = ZUserData.instance?.userInfo.GetVal("change_name_info", "").Split('|') ?? [];
            return (int.TryParse(parts.ElementAtOrDefault(0), CultureInfo.InvariantCulture, out var count) ? count : 0,
                long.TryParse(parts.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out var last) ? last : 0);
        }
    }

    /// <summary>
    /// The number of past changes is the index, held at the last entry: with three prices, the
    /// first change takes entry 0, and the third and all later ones take entry 2.
    /// </summary>
    static int Cost => GamePara.RENAME_COST_ITEM_COUNT[Math.Min(Renames.Count, GamePara.RENAME_COST_ITEM_COUNT.Length - 1)];

    static int Held =>
        ZUserData.instance!.GetUser().GetVal(GamePara.RENAME_COST_ITEM_ID switch { ItemId.RenameCard => "change_name_card", ItemId.Gem => "gem", _ => "" }, 0);

    public void Load(Action? callback)
    {
        this.callback = callback;
        costIcon.Sprite = ZResTool.GetToolIcon(GamePara.RENAME_COST_ITEM_ID, useSmall: true);
        var paidWithCards = GamePara.RENAME_COST_ITEM_ID == ItemId.RenameCard;
        var text = (Renames.Count, paidWithCards) switch
        {
            (0, true) => "",
            (0, false) => Language.Get(FreeThisTime).QelFormat(GamePara.RENAME_COST_ITEM_COUNT.ElementAtOrDefault(1)),
            (_, false) => Language.Get(Costs).QelFormat(Cost),
            _ => Language.Get(Held < Cost ? LacksCards : HasCards).QelFormat($"{Held}/{Cost}"),
        };
        // The text before the bar goes to the cost label, the rest to the card label. An empty
        // text still splits into one empty part, so the first index holds.
        var parts = text.Split('|');
        (costText.Text, renamecardText.Text) = (parts[0], parts.ElementAtOrDefault(1) ?? "");
        costIcon.Object.Active = text.Length > 0;
        FadeIn(.4f);
        inputField.Focus();
        // Opening the dialog is enough to clear the rename mark, even if the name stays.
        JRedPointTools.SetBool("OnceLookRename", false);
        JRedPointTools.SetRedPointModule(RedPointModuleType.个人详情改名红点, false);
    }

    public void RandomName()
    {
        var now = GamePara.TimeToTimeStamp(Device.Now);
        if (now - lastRandomNameTime < GamePara.RENAME_RANDOM_TIME) ZUITool.instance?.ShowMessage(Language.Get(TooFast));
        else Ask();

        void Ask() => ZServer.instance?.Call("RandomName", (code, data) =>
        {
            if (code != 0 || data is not string name || !this.IsLive()) return;
            if (PBTool.IsContainsPb(name))
            {
                // A proposal with forbidden words is dropped and another is asked for, without a
                // message and without starting the wait.
                Ask();
                return;
            }
            lastRandomNameTime = now;
            inputField.Text = name;
            NoviceES.Dispatch(NoviceES.E_Random_Name);
        });
    }

    public void OnClickSub()
    {
        var (ui, name) = (ZUITool.instance!, inputField.Text.Trim());
        if (Fault(name) is { } fault) ui.ShowMessage(fault);
        else if (Held < Cost) ui.DialogOpen(Language.Get(LacksCost).QelFormat(GamePara.RENAME_COST_ITEM_NAME), () =>
        {
            // Runs before the jump to the shop, so that the caller can react before another screen
            // comes up.
            callback?.Invoke();
            ui.SkipWidget(SystemType.购买资源, "2");
        }, cancelBtn: true);
        else ui.DialogOpen(Language.Get(Sure), () => StartRoutine(CallChangeName(name)), cancelBtn: true);
    }

    static string? Fault(string name) =>
        name.Length == 0 ? "昵称不能为空"
        : name.HasPB() ? "昵称中包含敏感词汇"
        : name == ZUserData.instance!.GetUser().GetVal("name", "") ? Language.Get(Unchanged)
        : null;

    IEnumerator CallChangeName(string name)
    {
        var change = ZServer.instance!.InvokWithoutDialog("ChangeNickName", name);
        yield return change;
        if (change.code != 0)
        {
            // On failure the reply's data is the message to show; the dialog stays open for
            // another try.
            ZUITool.instance?.ShowMessage(change.data!.ToString()!);
            yield break;
        }
        ZUITool.instance?.ShowMessage("修改昵称成功");
        var player = ZUserData.instance!;
        player.userUnionData?["name"] = name;
        // Waits for the fresh user data, so that the callback already finds the new name there.
        yield return player.FlushUserInfo();
        callback?.Invoke();
        Close();
    }
}
