/*
 * Edits a guild's name, notice, emblem and joining rule, either to found a guild or to change the
 * player's own. Show fills the fields from a guild table, and an empty table switches the dialog
 * to founding. Emblem and rule live in nowUnionIcon and nowAgreeType until a button sends them:
 * founding makes one call, saving one call for each changed value. The waits flag guards both
 * paths, and old serves for comparing and for restoring refused texts.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Founds a guild, or changes the player's own.</summary>
public sealed class NewUnionEditDialog : DialogBase<NewUnionEditDialog>
{
    /// <summary>
    /// A weight, not a length: 12 Chinese characters or 6 Latin letters fill it. "Ab王" weighs 2 + 2
    /// + 1 = 5.
    /// </summary>
    const int HeaviestName = 12, FirstEmblem = 1, NameInfo = 450;

    public InputField unionNameInput = null!, uniondesrInput = null!;
    public Image unionIcon = null!;
    public Label titleText = null!, agreeType = null!, createNeedNumberText = null!;
    public Button nameInfo = null!, editIconBt = null!, leftBt = null!, rightBt = null!, saveBt = null!, createBt = null!;

    /// <summary>The guild as it was when the dialog opened; empty for a new one.</summary>
    Hashtable old = [];

    int nowUnionIcon, nowAgreeType;

    /// <summary>Keeps a second click from sending everything again.</summary>
    bool waits;

    static int Price => GamePara.gameConfig.GetVal("create_guild", 0);

    /// <summary>
    /// If no guild is in memory, editing also gets an empty table, and the dialog opens for
    /// founding.
    /// </summary>
    public static void Open(bool isNew) => Next()?.Show(isNew ? [] : Player.GetUnionFormation() ?? []);

    public override void Close(float timeOut, bool anim = true, bool sound = true)
    {
        unionNameInput.EndDraft();
        uniondesrInput.EndDraft();
        base.Close(timeOut, anim, sound);
    }

    protected override void OnWake()
    {
        nameInfo.AddToolDialogClick(NameInfo);
        editIconBt.Clicked += () => EditIcon.OpenEditorIcon(nowUnionIcon, EditIconFlush);
        // Two steps forward in a ring of three are one step back: 0 becomes 2, and 1 becomes 0.
        leftBt.Clicked += () => SetAgreeType(nowAgreeType + 2);
        rightBt.Clicked += () => SetAgreeType(nowAgreeType + 1);
        createBt.Clicked += CreatUnion;
        saveBt.Clicked += () =>
        {
            if (!waits && HasName()) StartRoutine(_SaveTask());
        };
        // Checked when editing ends, so a refused text is already replaced by the time it could be
        // sent.
        unionNameInput.Ended += text => Restore(unionNameInput, text, "name", "公国名中含有敏感词汇", mayBeEmpty: false);
        uniondesrInput.Ended += text => Restore(uniondesrInput, text, "declaration", "公国公告中含有敏感词汇", mayBeEmpty: true);
    }

    /// <summary>Latin letters and digits weigh twice as much as Chinese characters.</summary>
    static int WeightOf(string name) => name.Sum(static letter => letter is > '\0' and < '\u00FF' ? 2 : 1);

    void Show(Hashtable guild)
    {
        Load();
        (old, waits) = (guild, false);
        var isNew = guild.Count == 0;
        titleText.Text = isNew ? "创建公国" : "公国信息";
        createBt.Object.Active = isNew;
        saveBt.Object.Active = !isNew;
        createNeedNumberText.Text = Price.ToString();
        unionNameInput.Text = guild.GetVal("name", "");
        uniondesrInput.Text = guild.GetVal("declaration", "");
        // The guild's id is part of the key, and founding uses 0, as in "guild0_name", so drafts
        // for a new guild and an existing one stay apart.
        var draft = JRedPointTools.KeyOf($"guild{guild.GetVal("id", 0)}_");
        unionNameInput.Draft = draft + "name";
        uniondesrInput.Draft = draft + "notice";
        EditIconFlush(guild.GetVal("icon", FirstEmblem));
        SetAgreeType(guild.GetVal("agree_type", 0));
    }

    /// <summary>
    /// Also the callback of the emblem dialog. It changes only the preview and the pending value;
    /// the server learns of it on saving or founding.
    /// </summary>
    void EditIconFlush(int icon)
    {
        nowUnionIcon = icon;
        unionIcon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.unionicon, icon.ToString());
    }

    void SetAgreeType(int type)
    {
        nowAgreeType = type % 3;
        agreeType.Text = NotHaveUnionWidget.RuleName(nowAgreeType);
    }

    /// <summary>Puts back the old text for one that can't be used.</summary>
    void Restore(InputField field, string text, string key, string reason, bool mayBeEmpty)
    {
        // A refused text gets the message and is then restored below. An empty name is restored
        // without a message, while an empty notice is accepted.
        if (text.HasPB() || !text.IsPlain()) Ui.ShowMessage(reason);
        else if (mayBeEmpty || text.Trim().Length > 0) return;
        field.Text = old.GetVal(key, "");
        field.EndDraft();
    }

    /// <summary>Whether the name is neither empty nor too long. It tells the player otherwise.</summary>
    bool HasName()
    {
        var name = unionNameInput.Text.Trim();
        // A weight of 0 means that nothing but spaces was typed, because the name is trimmed
        // first.
        if (WeightOf(name) is > 0 and <= HeaviestName) return true;
        Ui.DialogOpen(name.Length == 0 ? "公国名称不能为空！" : "名称过长", canCancel: false);
        return false;
    }

    void CreatUnion()
    {
        if (waits || !HasName()) return;
        var (name, gems) = (unionNameInput.Text.Trim(), Player.GetUser().GetVal("gem", 0));
        // The item dialog gets only the shortfall: with a price of 300 and 250 gems, it asks for
        // 50.
        if (gems < Price) Ui.OpenNeedItemDialog(ItemId.Gem, Price - gems);
        else if (name.HasPB()) Ui.ShowMessage("昵称中包含敏感词汇");
        else if (uniondesrInput.Text.HasPB()) Ui.ShowMessage("宣言中中包含敏感词汇");
        else
        {
            waits = true;
            Player.CreateUnion(name, nowUnionIcon, 0, nowAgreeType, uniondesrInput.Text, () =>
            {
                this.Live()?.Close();
                // Opens the guild screen only once the guild exists, after this dialog has been
                // told to close.
                Ui.SkipWidget(SystemType.公国);
            }).OnComplate += (_, _) => waits = false;
        }
    }

    /// <summary>Sends what has changed. Only a refused name keeps the dialog open.</summary>
    IEnumerator _SaveTask()
    {
        waits = true;
        ZSoundTool.PlaySound("Btn_SetOn");
        List<QelRequest> requests = [];
        Change("icon", nowUnionIcon, "ChangeUnionIcon");
        Change("agree_type", nowAgreeType, "ChangeCheckMethod");
        Change("declaration", uniondesrInput.Text, "ChangeNotice");
        var name = Change("name", unionNameInput.Text, "ChangeUnionName");
        // Every call has been started by now; the loop only waits until each has finished, so that
        // the codes below can be read.
        foreach (var request in requests) yield return request;
        waits = false;
        if (requests.Count > 0)
        {
            // One accepted change is enough for this message, even if others were refused.
            if (requests.Exists(static request => request.code == 0)) Ui.ShowMessage("公国信息已变更");
            // The hall is shown from the callback, after the guild data has been refreshed, so
            // that it doesn't show the old values.
            Player.FlushUnionFormation(ShowHall);
        }
        else ShowHall();
        // The code is null when the name wasn't changed and 0 when it was accepted. A refused
        // emblem, rule or notice doesn't stop the dialog from closing.
        if (name?.code is null or 0) Close();

        static void ShowHall() => NewUnionWidget.instance?.downUi.ShowPanelFunc(ShowUnionPanel.UnionInfoPanel, false);

        QelRequest? Change<T>(string key, T value, string call)
        {
            // The new value is also the default, so a key missing from the old guild counts as
            // unchanged and sends nothing.
            if (Equals(old.GetVal(key, value), value)) return null;
            var request = ZServer.instance!.Invok(call, value);
            requests.Add(request);
            return request;
        }
    }
}
