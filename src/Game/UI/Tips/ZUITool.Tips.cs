using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Tool-tips and info dialogs for items.</summary>
public sealed partial class ZUITool
{
    /// <summary>Above the dialogs that raise their own order.</summary>
    const int RaisedOrder = 20000;

    /// <summary>Opens the tool-tip or info dialog that suits the item's type.</summary>
    /// <param name="pos">The item's world position.</param>
    /// <param name="isChangeOrder">Raises it above other dialogs.</param>
    /// <param name="extraPrize">Extra chest contents: item, minimum and maximum count.</param>
    public void OpenToolDialog(int id, Vector3 pos, bool isChangeOrder = false, List<(int, int, int)>? extraPrize = null) =>
        StartRoutine(OpenToolDialogTask(id, pos, isChangeOrder, extraPrize));

    /// <summary>Shows a tool-tip from a language text of the form "name|description".</summary>
    public ToolInfoDialog? ToolDialog(LanguageValueType type, Vector3 pos, bool isFlush = false)
    {
        var parts = Language.Get(type).Split('|');
        return ToolDialog(parts[0], parts.ElementAtOrDefault(1) ?? "", pos, isFlush);
    }

    public ToolInfoDialog? ToolDialog(string name, string describe, Vector3 postion, bool isFlush = false)
    {
        ToolInfoDialog.current?.Object.DestroyNow();
        var tip = Open<ToolInfoDialog>();
        tip?.Load(name, describe, postion, isFlush);
        // A hero's page lies above the other dialogs.
        if (tip?.Object.Parent?.FindBelow<GetNewHeroPanel>() is not null) tip.Object.Add(new Canvas { OverrideOrder = true, Order = RaisedOrder });
        return tip;
    }

    /// <summary>Shows an item's tool-tip; null for an unknown item.</summary>
    public ToolInfoDialog? ToolDialog(int toolId, Vector3 postion, bool isFlush = false) =>
        GamePara.toolConfig.GetValueOrDefault(toolId) is { } row ? ToolDialog(row.GetVal("name", ""), row.GetVal("describe", ""), postion, isFlush) : null;

    /// <summary>Shows the tool-tip of a hero's passive buff: his awakening, and the talent that he always has.</summary>
    public ToolInfoDialog? BeiDongInfoDialog(string toolId, Vector3 postion)
    {
        if (GamePara.nfbuff.GetValueOrDefault(toolId) is not { } row) return null;
        var texts = new[] { row.GetVal("info", ""), row.GetVal("talent", "") }.Where(static text => text != "");
        return ToolDialog(row.GetVal("name", ""), string.Join('\n', texts.Select(ToolInfoDialog.BreakLines)), postion);
    }

    IEnumerator OpenToolDialogTask(int id, Vector3 pos, bool isChangeOrder, List<(int, int, int)>? extraPrize)
    {
        var dialog = TellOf(id, pos, extraPrize);
        if (!isChangeOrder || dialog is null) yield break;
        yield return null;
        if (dialog.Destroyed) yield break;
        if (dialog is SkillInfoDialog skill) skill.SetCanvasOrderUp();
        else if (dialog.Get<Canvas>() is not { } own) dialog.Object.Add(new Canvas { OverrideOrder = true, Order = RaisedOrder });
        else if (dialog is GetNewHeroPanel) own.Order = RaisedOrder;
    }

    /// <summary>Opens the info view for the item's type; returns it if its order may be raised.</summary>
    Component? TellOf(int id, Vector3 pos, List<(int, int, int)>? extraPrize)
    {
        var follower = LoadedUi.OfType<ITipFollower>().FirstOrDefault();
        switch (Prize.GetTypeById(id))
        {
            case PrizeType.skill:
                return TellOfSkill(id % Prize.SkillCards, CardInfoToolType.Skill);
            case PrizeType.plugin:
                return TellOfSkill(id, CardInfoToolType.Castle);
            case PrizeType.role:
                var hero = Open<GetNewHeroPanel>();
                hero?.GetRoleById(id);
                return hero;
            case PrizeType.box:
                if (follower is not null) (BoxInfoDialog.flushEvent, BoxInfoDialog.onClose) = (follower.MoveAwardShowAllInfo, follower.CloseInfoDailog);
                var box = Open<BoxInfoDialog>();
                box?.Load(id, pos, extraPrize);
                return box;
            case PrizeType.pveSkill:
                if (GamePara.GetSkillConfig(id) is { } row) ToolDialog(row.GetVal("name", ""), row.GetVal("describe", ""), pos);
                return null;
            default:
                if (follower is not null) (ToolInfoDialog.flushEvent, ToolInfoDialog.onClose) = (follower.MoveAwardShowAllInfo, follower.CloseInfoDailog);
                return ToolDialog(id, pos, isFlush: follower is not null || ShopWidget.instance is not null);
        }
    }

    /// <summary>Null if a skill dialog is already open.</summary>
    SkillInfoDialog? TellOfSkill(int id, CardInfoToolType type) => OpenSkillInfoDialog(id, isOtherView: true, type);
}
