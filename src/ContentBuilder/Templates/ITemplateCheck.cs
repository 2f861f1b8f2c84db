using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>A rule for templates that can be read. Each is one class, listed in <see cref="TemplateChecks"/>.</summary>
public interface ITemplateCheck
{
    /// <summary>Returns the mistakes of a component, or of a record inside one. All its fields are set as in the game.</summary>
    IEnumerable<string> Check(object built, SceneObject owner);
}
