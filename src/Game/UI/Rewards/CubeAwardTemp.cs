using System.Collections;

namespace Keepfall.Game;

/// <summary>A prize tile with its name. A click opens its tool-tip.</summary>
public sealed class CubeAwardTemp : Component
{
    const int RaisedOrder = 10020;

    public AwardIcon awardIcon = null!;

    /// <summary>The badge for an item that is new to the player.</summary>
    public SceneObject newTip = null!;
    public Label tex_toolName = null!;

    /// <summary>The effect of its reveal.</summary>
    public SceneObject eff01 = null!;

    /// <summary>Parent of the quality glow.</summary>
    public SceneObject back = null!;

    bool _showEff;

    public Prize? data { get; private set; }

    public int quality { get; private set; }

    public void Load(Prize prize)
    {
        data = prize;
        eff01.Active = false;
        newTip.Active = ZUserData.instance?.IsNewTool(prize.itemId) == true;
        awardIcon.Load(prize.itemId, prize.count);
        quality = GamePara.GetToolQuality(prize.itemId);
        tex_toolName.Object.Active = true;
        if (GamePara.toolConfig.ContainsKey(prize.itemId)) tex_toolName.Text = prize.Name;
        else Log.Error("item_conf表内未填入该道具: " + prize.id);
    }

    /// <summary>Adds the glow of its quality, once.</summary>
    public void ShowBg()
    {
        if (quality <= 0 || _showEff) return;
        _showEff = true;
        ZResTool.ShowEffect("UI_BoxOpen_GetSkill0" + (quality + 1), back);
    }

    /// <summary>Plays the reveal effect, then adds the glow.</summary>
    public void PlayEff()
    {
        eff01.Active = true;
        StartRoutine(ShowAward());
    }

    public void HiddenItemName() => tex_toolName.Object.Active = false;

    public void OnClick()
    {
        if (data is not null) ZUITool.instance?.OpenToolDialog(data.itemId, Transform.Position, isChangeOrder: true);
    }

    IEnumerator ShowAward()
    {
        yield return new WaitSeconds(.25f);
        var raised = awardIcon.Object.GetOrAdd<Canvas>();
        (raised.OverrideOrder, raised.Order) = (true, RaisedOrder);
        yield return new WaitSeconds(1);
        ShowBg();
    }
}
