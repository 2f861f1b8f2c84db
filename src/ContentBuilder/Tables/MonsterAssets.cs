/*
 * Checks the rows of monsters, their shots and their buffs against the entity templates, effects
 * and sounds, and measures whether a monster's animations last long enough. Check reports missing
 * assets through TemplateOf and NeedEffects, then compares the skeleton's animations with the
 * times that ClipsOf works out from the row. Columns with several entries are taken apart by
 * Entries, and their fields are known by position alone, so a change to the data's layout must be
 * followed in ClipsOf.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Checks that the monsters of the waves have their templates, effects and sounds, and animations that last for what happens in them. Runs when all
/// bundles are built.
/// </summary>
public static class MonsterAssets
{
    public static List<ContentError> Check(string contentDir)
    {
        List<ContentError> errors = [];
        if (!Directory.Exists(Path.Combine(contentDir, "tables")) || !Directory.Exists(Path.Combine(contentDir, "entity"))) return errors;

        // ClipsOf looks trails up by the first field of attack_Info. Ids must be unique, as
        // ToDictionary throws on a second one.
        var trails = CheckedRow.Of(contentDir, "exploration/pve_attack_trail").ToDictionary(trail => trail.Text("id"));
        foreach (var shot in CheckedRow.Of(contentDir, "exploration/pve_fushu_item"))
        {
            TemplateOf(shot, "summon", shot.Text("perfabid"));
            NeedEffects(shot);
        }
        foreach (var buff in CheckedRow.Of(contentDir, "exploration/pve_buff")) TemplateOf(buff, "effect", buff.Text("effect"));
        foreach (var monster in CheckedRow.Of(contentDir, "exploration/pve_monster_nefsrvent").Where(monster => monster.Text("action_name").Length > 0))
        {
            NeedEffects(monster);
            foreach (var sound in Entries(monster, "sounds", ','))
                errors.AddRange(FightAssetNames.Missing(sound[0], isEffect: false).Select(monster.Error));
            // Without a skeleton there is nothing to measure. TemplateOf has already reported a
            // template that is missing.
            if (TemplateOf(monster, "monster", monster.Text("prefabid"))?.Prototype.FindBelow<Skeleton>(inactiveToo: true) is not { } body) continue;
            // A clip can come up several times with different times; each is checked by itself, so
            // the longest decides.
            foreach (var (clip, seconds) in ClipsOf(monster, trails))
            {
                if (body.FindAnimation(clip) is not { } animation) errors.Add(monster.Error($"has no animation {clip}"));
                else if (animation.Duration < seconds) errors.Add(monster.Error($"needs {seconds:0.##} s of {clip}, which lasts {animation.Duration:0.##}"));
            }
        }
        return errors;

        Template? TemplateOf(CheckedRow row, string folder, string name)
        {
            var template = Assets.Find("entity", folder, name) as Template;
            if (template is null) errors.Add(row.Error($"needs {name} in entity/{folder}"));
            return template;
        }

        void NeedEffects(CheckedRow row)
        {
            foreach (var effect in Entries(row, "effect_info", ',')) TemplateOf(row, "effect", effect[0]);
        }
    }

    /// <summary>The animations that a monster plays, each with the seconds until the last blow, projectile or called monster in it.</summary>
    static IEnumerable<(string Clip, float Seconds)> ClipsOf(CheckedRow monster, Dictionary<string, CheckedRow> trails)
    {
        // With 0 seconds these clips need only exist.
        foreach (var clip in monster.Text("action_name").Split(',')) yield return (clip, 0);
        foreach (var blow in Entries(monster, "near_attack", ',')) yield return (blow[2], Number(blow[3]));
        // The last projectile counts: a start at 0.5 s with 3 projectiles 0.2 s apart needs 0.5 +
        // 2 * 0.2 = 0.9 s.
        foreach (var shot in Entries(monster, "attack_Info", ',').Where(shot => shot[1].Length > 0))
            yield return (shot[1], Number(shot[3]) + Between(trails[shot[0]].Text("number"), trails[shot[0]].Text("interval_time")));
        // Blows are separated by question marks and begin with their time: "0.4,a?1.2,b" needs 1.2
        // s.
        foreach (var skill in Entries(monster, "skill_info", ':')) yield return (skill[1], skill[5].Split('?').Max(blow => Number(blow.Split(',')[0])));
        // The fields for count and pause are read only if the third field is 1; otherwise the time
        // of the first call is enough.
        foreach (var call in Entries(monster, "zhaohuan_info", ',').Where(call => call[0].Length > 0))
            yield return (call[0], Number(call[1]) + (call[2] == "1" ? Between(call[5], call[6]) : 0));

        // There is one pause fewer than there are shots or calls, so a count of 1 adds nothing.
        static float Between(string count, string pause) => (Number(count) - 1) * Number(pause);
    }

    /// <summary>
    /// "a,1|b,2" gives [a, 1] and [b, 2]. Empty entries are dropped, but empty fields stay, so that
    /// the positions hold.
    /// </summary>
    static IEnumerable<string[]> Entries(CheckedRow row, string column, char separator) =>
        row.Text(column).Split('|', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(separator));

    static float Number(string text) => text.GetStrVal(0f);
}
