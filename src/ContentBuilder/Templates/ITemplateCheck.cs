using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>A rule for templates that are readable but could still be wrong. Each rule is a class of its own, listed in <see cref="TemplateChecks"/>.</summary>
public interface ITemplateCheck
{
    /// <summary>Looks at a component or a record inside one, with the fields it has in the finished template, and gives what is wrong.</summary>
    IEnumerable<string> Check(object built, SceneObject owner);
}
