/*
 * Shows one guild in the list of those to join, and reports a click on its info button to the list
 * that loaded it. Load keeps the guild's table, from which the id, rule and request state are
 * read, and works out whether there is room. The owner of the list marks the selected row through
 * SetMaskShow.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A guild in the list of those that one can join.</summary>
public sealed class NewUnionTemp : Component
{
    public Image ground = null!, unionIcon = null!;
    public Sprite ownGround = null!, otherGround = null!;
    public ResidentMark unionName = null!;
    public Label unionIdText = null!, level = null!, memberCount = null!, rule = null!;

    /// <summary>By rule; the last for guilds that the player has asked.</summary>
    public Color[] ruleInks = [];
    public Button infoBt = null!;

    Action<NewUnionTemp>? clicked;

    public Hashtable data { get; private set; } = [];

    public int unionId => data.GetVal("id", 0);

    public int agreeType => data.GetVal("agree_type", NotHaveUnionWidget.AtOnce);

    /// <summary>The player has asked to join.</summary>
    public bool apply => data.GetVal("applyinfo", 0) == 1;

    /// <summary>
    /// Set by Load from the member count alone; the joining rule and an earlier request don't
    /// affect it.
    /// </summary>
    public bool canJoin { get; private set; }

    public void Load(Hashtable union, Action<NewUnionTemp> clicked)
    {
        (data, this.clicked) = (union, clicked);
        var (count, most) = (union.GetVal("count", 0), UnionInfoBase.MostMembers(union));
        // A guild with 30 of 30 members is full, one with 29 is not.
        canJoin = count < most;
        unionIcon.Sprite = UnionInfoBase.EmblemOf(union);
        unionName.ShowGuild(unionId, union.GetVal("name", ""));
        unionIdText.Text = "ID:" + unionId;
        level.Text = "Lv." + union.GetVal("level", 1);
        memberCount.Text = canJoin ? $"{count}/{most}" : $"<color=#1E755B>{count}/{most}</color>";
        rule.Text = apply ? "已申请" : NotHaveUnionWidget.RuleName(agreeType);
        // The rule is used as an index, so the array needs a colour for each rule and one more at
        // the end: with rules 0 to 2, that is four, and a guild already asked takes the fourth.
        rule.Color = ruleInks[apply ? ^1 : agreeType];
        // Clears the highlight that a row loaded again may still have from its previous guild.
        SetMaskShow(false);
    }

    public void SetMaskShow(bool selected) => ground.Sprite = selected ? ownGround : otherGround;

    /// <summary>
    /// Subscribed once and reads the callback at the click, so loading the row again replaces the
    /// receiver instead of adding a second one.
    /// </summary>
    protected override void OnWake() => infoBt.Clicked += () => clicked?.Invoke(this);
}
