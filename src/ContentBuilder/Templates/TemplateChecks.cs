/*
 * Walks all templates in the opened bundles, builds each one and applies the rules to every object
 * built from it. Run gathers the errors and keeps a stamp file that lets an unchanged state skip
 * the work; Check handles a single template. The bundles must be opened before Run is called,
 * since it takes them from Assets.Opened.
 */
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Builds every template the way the game does, and reports what can't be read and what breaks a rule.</summary>
public static class TemplateChecks
{
    /// <summary>
    /// One instance of each rule serves all templates, so no result may depend on objects checked
    /// earlier. A rule runs only if it is listed here.
    /// </summary>
    static readonly ITemplateCheck[] Rules =
    [
        new UnboundFields(),
        new RigNames(),
        new AnimationNames(),
        new EffectAndStatusNames(),
        new EffectTargets(),
        new OpenedDialogs(),
        new CastleEffects(),
        new StageRecords(),
    ];

    /// <summary>Checks all opened bundles, unless the same bundles have already passed with the same code.</summary>
    public static IReadOnlyCollection<ContentError> Run(string contentDir, string outputDir)
    {
        var passed = outputDir + ".checked";
        string[] code = [typeof(Component).Module.ModuleVersionId.ToString(), Game.GameCode.Version];
        // The order of the bundles is part of the state, so the same bundles opened in another
        // order are checked again.
        var state = string.Join('\n', [.. code, .. Assets.Opened.Select(b => $"{b.Name} {b.Fingerprint}")]);
        if (File.Exists(passed) && File.ReadAllText(passed) == state) return [];

        var errors = new HashSet<ContentError>();
        foreach (var bundle in Assets.Opened)
            foreach (var folder in bundle.Folders)
                foreach (var name in bundle.Names(folder))
                    if (bundle.Load(folder, name) is Template template)
                        Check(template, (node, problem) => errors.Add(new(Path.Combine(contentDir, node.File), node.Line, problem)));
        // Only a run without errors leaves a stamp. After a failed one the next run checks again
        // and reports the errors anew.
        if (errors.Count == 0) File.WriteAllText(passed, state);
        return errors;
    }

    static void Check(Template template, Action<TemplateNode, string> report)
    {
        var builder = new TemplateBuilder(report);
        var prototype = builder.BuildObjects(template.Root);
        // The rules read fields, so they must run after this call. What the builder itself can't
        // read goes to the same report callback.
        builder.SetFields();
        foreach (var (built, owner, node) in builder.Built)
            foreach (var rule in Rules)
                foreach (var problem in rule.Check(built, owner)) report(node, problem);
        prototype.DestroyNow();
    }
}
