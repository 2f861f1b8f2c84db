using System.Globalization;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Trees may name the values of enums, as in "opera": "Greater". The game gets their numbers.</summary>
public static class EnumNames
{
    /// <summary>Gives the tree file with numbers in place of names. A name that the enum lacks stays, and the rules report it.</summary>
    public static DataNode ToNumbers(DataNode root)
    {
        var edits = Values(root).Where(static value => value.Node.IsText && Enum.IsDefined(value.Type, value.Node.Text))
            .Select(static value => (value.Node.Start, value.Node.End,
                Convert.ToInt64(Enum.Parse(value.Type, value.Node.Text), CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)));
        return root.Edit([.. edits]);
    }

    /// <summary>All parameters that are enum values, alone or in lists, in the order of the file.</summary>
    public static IEnumerable<(DataNode Node, Type Type)> Values(DataNode node)
    {
        if (!node.IsNested) yield break;
        var type = !node.IsList && node.Find("class") is { IsText: true } name ? DataTypes.Named(name.Text) : null;
        foreach (var (key, child) in node.IsList ? node.Items.Select(static item => KeyValuePair.Create("", item)) : node.Members)
        {
            if (key != "params" || type is null)
            {
                foreach (var value in Values(child)) yield return value;
                continue;
            }
            foreach (var (parameter, value) in child.Members)
            {
                if (ParamPlan.Of(type).Fields.GetValueOrDefault(parameter)?.FieldType is not { } field) continue;
                var single = field.IsArray ? field.GetElementType()! : field.IsGenericType ? field.GenericTypeArguments[0] : field;
                if (!single.IsEnum) continue;
                foreach (var one in value.IsList ? value.Items : [value]) yield return (one, single);
            }
        }
    }
}
