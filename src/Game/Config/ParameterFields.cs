/*
 * Converts entries of a key/value table to the types of the marked static fields and stores them
 * by reflection, each inside its own Parameter.Try, so one failure doesn't stop the rest.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Fills the fields that <see cref="ParameterAttribute"/> marks.</summary>
static class ParameterFields
{
    /// <summary>
    /// Looked up by exact field type inside Try, so a type without a reader is logged and its field
    /// stays unchanged.
    /// </summary>
    static readonly Dictionary<Type, Func<Hashtable, string, object?, object?>> readers = new()
    {
        [typeof(int)] = Read<int>,
        [typeof(float)] = Read<float>,
        [typeof(string)] = Read<string>,
        [typeof(DateTime)] = Read<DateTime>,
        [typeof(SystemType)] = Read<SystemType>,
        [typeof(bool)] = (config, key, _) => config.GetVal(key, 0) == 1,
        [typeof(int[])] = (config, key, _) => new Parameter(config, key).Numbers<int>(','),
        [typeof(Dictionary<int, int>)] = (config, key, _) => new Parameter(config, key).Pairs('|'),
    };

    public static void Fill(Hashtable config)
    {
        foreach (var (field, parameter) in MarkedFields<ParameterAttribute>.All)
            new Parameter(config, parameter.Key).Try(_ =>
                field.SetValue(null, readers[field.FieldType](config, parameter.Key, parameter.Keeps ? field.GetValue(null) : parameter.Default)));
    }

    /// <summary>
    /// The boxed default must be exactly T: an int 1 on a float field doesn't match, so a missing
    /// parameter gives 0.
    /// </summary>
    static object? Read<T>(Hashtable config, string key, object? missing) => config.GetVal(key, missing is T value ? value : default);
}
