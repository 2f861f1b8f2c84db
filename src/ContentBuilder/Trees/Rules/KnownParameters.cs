/*
 * Compares the parameters of each part with the fields that ParamPlan gives for its class, in both
 * directions. Needed fields without a value are reported first, then each given parameter is
 * looked up and converted to its field's type. Parts without a known class are left to
 * KnownClasses.
 */
using System.Reflection;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Every part has the parameters that its class needs and none that it doesn't know, each with a value of its type.</summary>
public sealed class KnownParameters : ITreeRule
{
    public void Check(TreeFile file, TableSet tables)
    {
        foreach (var part in file.Parts)
        {
            if (part.Class is not { } type) continue;
            var fields = ParamPlan.Of(type).Fields;
            // A needed parameter counts as missing if it is absent, null or an empty string; 0 and
            // false count as given.
            foreach (var (name, field) in fields)
                if (field.GetCustomAttribute<NFParamAttribute>()!.Needed && part.Parameters.GetValueOrDefault(name)?.ToData() is null or "")
                    part.Error($"{type.Name} needs its {name}");
            foreach (var (name, value) in part.Parameters)
            {
                if (!fields.TryGetValue(name, out var field))
                {
                    part.Error($"{type.Name} has no parameter {name}{Nearest.Hint(name, fields.Keys)}", value);
                    continue;
                }
                try
                {
                    var taken = NFExt.GetValObject(value.ToData(), field.FieldType);
                    // The result of Find is dropped: the call matters only for the exception it
                    // may throw, which the catch below reports.
                    if (field.IsDefined(typeof(NFTypeNameAttribute))) NFTypeNameAttribute.Find(value.Text);
                    // An enum variable can hold a number that no member has, so a successful
                    // conversion isn't enough.
                    if (taken is Enum && !Enum.IsDefined(field.FieldType, taken)) part.Error($"{taken:D} is no {name} of {type.Name}", value);
                }
                catch (Exception e) when (e is InvalidCastException or FormatException or OverflowException or ArgumentException or QelException)
                {
                    var why = field.FieldType.IsEnum ? string.Join(", ", Enum.GetNames(field.FieldType)) : e.Message;
                    part.Error($"{name} of {type.Name} must be a {field.FieldType.Name}: {why}", value);
                }
            }
        }
    }
}
