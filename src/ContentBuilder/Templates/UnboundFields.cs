using System.Reflection;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Fields that refer to an object or component must do so, unless their type says with a question mark that they may be empty.</summary>
public sealed class UnboundFields : ITemplateCheck
{
    readonly NullabilityInfoContext nullability = new();

    public IEnumerable<string> Check(object built, SceneObject owner) =>
        from member in Member.Of(built.GetType())
        where member.Type.IsAssignableTo(typeof(EngineObject)) && member.Get(built) is null && !MayBeNull(member.Info)
        select $"{built.GetType().Name}.{member.Name} refers to nothing: set it, or name a {member.Type.Name} {member.Name}";

    bool MayBeNull(MemberInfo member) =>
        (member is FieldInfo field ? nullability.Create(field) : nullability.Create((PropertyInfo)member)).WriteState == NullabilityState.Nullable;
}
