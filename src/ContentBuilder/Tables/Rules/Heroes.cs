/*
 * Tests single numbers of heroes, skills, units and arrows against fixed limits, mostly through
 * the two helpers Above0 and Between. Heroes are also checked for what lies outside their numbers:
 * one default skin in "roleskin" and, for "roletype" 0, a price in fragments.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Heroes, skills and units have the numbers without which a fight can't go on.</summary>
public sealed class Heroes : ITableRule
{
    /// <summary>How a price in hero fragments begins.</summary>
    static readonly string InFragments = $"{(int)HeroStateBut.UnlockType.英雄碎片},";

    /// <summary>
    /// The comma at the end of InFragments matters: without it, a price of type 2 would also match
    /// one that begins with 21.
    /// </summary>
    public void Check(TableSet tables)
    {
        // A lookup gives an empty group for a hero without a default skin, so none and several are
        // caught by the same count.
        var skins = tables["roleskin"].Where(skin => skin.Number("defaultskin") == 1).ToLookup(skin => skin.Text("roleid"));
        foreach (var hero in tables["roletemplate"])
        {
            Above0(hero, "hp", "movespeed", "energymax", "energyaddspeed");
            if (skins[hero.Text("id")].Count() != 1) hero.Error("a hero needs one default skin");
            if (hero.Number("roletype") == 0
                && !hero.Text("unlock_type_num").Split('|').Any(static price => price.StartsWith(InFragments, StringComparison.Ordinal)))
                hero.Error("a hero needs a price in hero fragments: it is what a player gets who has him already");
        }
        foreach (var skill in tables["skilltemp"])
        {
            Between(skill, "id", 10000, 99999);
            Between(skill, "quality", 0, 4);
            Between(skill, "cost", 0, 10);
            Between(skill, "category", CardState.Exclusive, CardState.Legend);
            Between(skill, "aimtype", (int)UnitType.移动进攻单位, (int)UnitType.原地防御单位);
        }
        // Rows of "nfbuff" are among the units but are exempt from having "hp".
        foreach (var unit in tables.Units.Except(tables["nfbuff"])) Above0(unit, "hp");
        foreach (var arrow in tables["nfarrow"]) Above0(arrow, "penetration", "speed", "len");
    }

    /// <summary>
    /// A missing column reads as 0 and is reported. The negated comparison also catches NaN, which
    /// "&lt;= 0" would let through.
    /// </summary>
    static void Above0(TableRow row, params ReadOnlySpan<string> columns)
    {
        foreach (var column in columns)
            if (!(row.Values.GetVal(column, 0f) > 0)) row.Error($"{column} must be above 0");
    }

    /// <summary>
    /// Both limits are allowed values: a cost of 0 or 10 passes, 11 doesn't.
    /// </summary>
    static void Between(TableRow row, string column, int least, int most)
    {
        if (row.Number(column) < least || row.Number(column) > most) row.Error($"{column} must be from {least} to {most}");
    }
}
