/*
 * Looks up the names of effects, sounds, sceneries and hero animations that the tables and the
 * game's constants use, and reports those that lead to nothing. Check walks through the table
 * files, lets Named pick out the names by their keys, and passes them to Need, which turns the
 * messages of Missing into errors with a file and line. Constants go the same way, without a line.
 * Missing is public because the check of the monsters uses it for their sounds. The assets have to
 * be open before Check runs.
 */
using System.Reflection;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// Checks that every effect and sound named by a row, a tree or a constant in the code exists, every scenery of a fight, and every animation with which
/// a hero casts a skill.
/// Runs when all bundles are built.
/// </summary>
public static class FightAssetNames
{
    /// <summary>The columns of rows and parameters of nodes that name an effect.</summary>
    static readonly string[] effectKeys = ["starteffect", "aimeffect", "boomeffect", "effect", "effectName", "bodyEffectName", "inEffectName"];

    /// <summary>
    /// Compared letter by letter with the keys in the data, so sonud_effect must stay as it is
    /// spelt for as long as the data spells it so.
    /// </summary>
    static readonly string[] soundKeys =
    [
        "startsound", "harmSound", "dieSound", "soundName", "sonud_effect",
        "hero_juexing", "hero_armor_sound", "hero_matched", "hero_matchedself", "hero_matchedother", "hero_bigskill", "hero_die", "hero_lose",
        "hero_gethero", "hero_choose", "hero_played", "hero_hangout", "hero_wenhou", "hero_chat",
    ];

    public static List<ContentError> Check(string contentDir)
    {
        List<ContentError> errors = [];
        var tables = Path.Combine(contentDir, "tables");
        var effects = Path.Combine(contentDir, "feffects", "effects");
        if (!Directory.Exists(tables) || !Directory.Exists(effects)) return errors;

        var animations = HeroAnimations();
        // Sorted, so that the errors come in the same order on any file system.
        foreach (var path in Directory.EnumerateFiles(tables, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var file = DataNode.Parse(File.ReadAllBytes(path));
            foreach (var (name, isEffect) in Named(file, file)) Need(name.Text, isEffect, path, name.Line);
            // Rows are looked at only where the file is a list; a row without the column gives
            // null, which the pattern below passes over.
            foreach (var scenery in file.IsList ? file.Items.Select(row => row.Find("bg")) : [])
                if (scenery is { IsText: true, Text: not "" } && Assets.Find("fightmap", "sceneries", scenery.Text) is not Template)
                    errors.Add(new(path, scenery.Line, $"bg: there is no scenery {scenery.Text}: add fightmap/sceneries/{scenery.Text}.xml"));
            foreach (var action in file.IsList ? file.Items.Select(row => row.Find("action")) : [])
                if (action is { IsText: true, Text: not "" } && !animations.Contains(action.Text))
                    errors.Add(new(path, action.Line, $"action: heroes have no animation {action.Text}, only {string.Join(", ", animations)}"));
        }
        foreach (var name in Constants(typeof(EffectManager), "E_")) Need(name, isEffect: true, effects, 0);
        foreach (var name in Constants(typeof(ZSoundTool), "S_")) Need(name, isEffect: false, Path.Combine(contentDir, "fsounds", "sounds", "sounds.json"), 0);
        return errors;

        // One text may hold several names: "hit,burn" can give two errors on the same line, and an
        // empty text gives none.
        void Need(string names, bool isEffect, string file, int line) =>
            errors.AddRange(Missing(names, isEffect).Select(message => new ContentError(file, line, message)));
    }

    /// <summary>A message for each of the names, separated by commas, that doesn't exist.</summary>
    public static IEnumerable<string> Missing(string names, bool isEffect) =>
        from name in names.Split(',', StringSplitOptions.RemoveEmptyEntries)
        where isEffect ? Assets.Find("feffects", "effects", name) is not Template : ZSoundTool.GetSound(name, ZSoundTool.SoundType.fight, debug: false) is null
        select isEffect ? $"there is no effect {name}: add feffects/effects/{name}.xml" : $"there is no sound {name}: add it to fsounds/sounds/sounds.json";

    /// <summary>The animations that all heroes have.</summary>
    static HashSet<string> HeroAnimations()
    {
        // Keeps the animations common to all heroes: if one has idle, run and cast and another
        // idle and cast, idle and cast remain. Without an open fightroles bundle the set is empty,
        // and any action named in a table is reported. Each template needs a skeleton, though it
        // may be inactive.
        var names = Assets.Opened.FirstOrDefault(bundle => bundle.Name == "fightroles")?.Names("fightroles") ?? [];
        var heroes = names.Select(name => Assets.Load<Template>("fightroles", "fightroles", name).Prototype.FindBelow<Skeleton>(inactiveToo: true)!).ToList();
        return [.. heroes.SelectMany(hero => hero.Skin!.Animations.Keys).Where(name => heroes.All(hero => hero.FindAnimation(name) is not null))];
    }

    /// <summary>
    /// Descends from node and returns the names with their kind. The whole file is passed along
    /// because an effectTemplateName is left out when a collecters member elsewhere in the file
    /// holds that name. The order of the cases matters: texts below effects or sounds are all
    /// names, whatever their keys, and only what no case takes is searched further.
    /// </summary>
    static IEnumerable<(DataNode Name, bool IsEffect)> Named(DataNode node, DataNode file)
    {
        if (!node.IsNested) return [];
        if (node.IsList) return node.Items.SelectMany(item => Named(item, file));
        return node.Members.SelectMany(member => member switch
        {
            ("effects" or "sounds", { IsNested: true } names) => Texts(names).Select(name => (name, member.Key == "effects")),
            ("effectTemplateName", { IsText: true } name) => HasCollecter(file, name.Text) ? [] : [(name, true)],
            (var key, { IsText: true } name) => effectKeys.Contains(key) ? [(name, true)] : soundKeys.Contains(key) ? [(name, false)] : [],
            _ => Named(member.Value, file),
        });
    }

    /// <summary>Effect nodes may name a collecter that holds the effect or its name.</summary>
    static bool HasCollecter(DataNode node, string name) => node is { IsNested: true, IsList: false } && node.Members.Any(member =>
        member.Key == "collecters" ? member.Value.Find(name) is not null : HasCollecter(member.Value, name));

    /// <summary>
    /// Flattens lists and objects to any depth; numbers and other plain values give nothing.
    /// </summary>
    static IEnumerable<DataNode> Texts(DataNode node) =>
        node.IsText ? [node] : !node.IsNested ? [] : (node.IsList ? node.Items : node.Members.Values).SelectMany(Texts);

    /// <summary>
    /// IsLiteral picks const fields and leaves out static readonly ones. A const with the prefix
    /// must be a string, or the cast throws.
    /// </summary>
    static IEnumerable<string> Constants(Type type, string prefix) =>
        from field in type.GetFields(BindingFlags.Public | BindingFlags.Static)
        where field.IsLiteral && field.Name.StartsWith(prefix, StringComparison.Ordinal)
        select (string)field.GetRawConstantValue()!;
}
