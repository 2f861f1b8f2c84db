/*
 * Converts a tree value to the type named on the node and stores the result under another name.
 * Run resolves the type and calls Convert, which rebuilds lists and dictionaries element by
 * element and passes anything else on whole; ChangeTypeTo does each single conversion. Failure
 * travels up as false, then null, and ends in the log.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Converts a value, or all elements of a list or dictionary. A failure is logged and writes nothing.</summary>
public sealed class NFA_ChangeType : NFInstantAction
{
    [NFReads<object>] public string? inValue;
    [NFWrites<object>] public string? outValue;
    [NFTypeName] public string? outType;

    protected override void Run(object? arg)
    {
        if (inValue.IsNullOrEmpty() || outValue.IsNullOrEmpty() || outType.IsNullOrEmpty()) return;
        // An empty input is no failure: it clears the output, whereas a failed conversion leaves
        // the output as it was.
        if (tree.GetObjP(inValue) is not { } value)
        {
            tree.SetObjP(outValue, null);
            return;
        }
        var to = NFTypeNameAttribute.Find(outType);
        if (Convert(value, to) is { } converted) tree.SetObjP(outValue, converted);
        else Log.Error($"NFA_ChangeType:转换类型出错\r\n{value.GetType().Name}---->{to.Name}");
    }

    /// <summary>Null when the value or one of its elements can't be converted.</summary>
    static object? Convert(object value, Type to)
    {
        var from = value.GetType();
        // The declared element type is passed along, not each element's own, so that null elements
        // have a type too.
        if (Containers.ElementType(from) is { } fromElement && Containers.ElementType(to) is { } toElement)
        {
            var list = (IList)QelCreater.CreateInstance(to);
            foreach (var element in (IList)value)
            {
                // One bad element discards the whole new list, so a partial result is never
                // stored.
                if (!ChangeTypeTo(element, fromElement, toElement, out var changed)) return null;
                list.Add(changed);
            }
            return list;
        }
        if (Containers.PairTypes(from) is { } fromPair && Containers.PairTypes(to) is { } toPair)
        {
            var dictionary = (IDictionary)QelCreater.CreateInstance(to);
            foreach (DictionaryEntry pair in (IDictionary)value)
            {
                if (!ChangeTypeTo(pair.Key, fromPair.Key, toPair.Key, out var key)) return null;
                if (!ChangeTypeTo(pair.Value, fromPair.Value, toPair.Value, out var changed)) return null;
                // Keys must stay distinct after conversion, because Add throws on a duplicate.
                dictionary.Add(key!, changed);
            }
            return dictionary;
        }
        return ChangeTypeTo(value, from, to, out var single) ? single : null;
    }

    static bool ChangeTypeTo(object? value, Type fromType, Type toType, out object? result)
    {
        result = null;
        // Units convert only to their position. This stands outside the try block, so an empty
        // element throws out of the node instead of counting as a failed conversion.
        if (fromType.IsAssignableTo(typeof(NFUnitInfo)))
        {
            if (toType != typeof(Vector3)) return false;
            result = ((NFUnitInfo?)value ?? throw new QelException("NFA_ChangeType: an empty element has no position")).position;
            return true;
        }
        if (fromType.IsAssignableTo(typeof(FightEffect))) return false;
        try
        {
            result = value switch
            {
                null => null,
                Vector3 vector when toType == typeof(Vector2) => vector.XY(),
                Vector2 vector when toType == typeof(Vector3) => vector.WithZ(),
                _ => ValueConversion.Convert(value, toType),
            };
            return true;
        }
        catch (InvalidCastException)
        {
            // Only an invalid cast becomes a logged failure; other exceptions pass through to the
            // caller.
            return false;
        }
    }
}
