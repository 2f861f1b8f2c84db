namespace Keepfall.Game;

public partial class NFUnit
{
    /// <summary>Cache of each status's current value, so that reads don't walk the modifiers.</summary>
    public sealed class StatusVal
    {
        const int Floats = 27, Bools = 32, Strings = 2;

        readonly float[] floatSecVals = new float[Floats];
        readonly bool[] boolSecVals = new bool[Bools];
        readonly string[] stringSecVals = new string[Strings];

        public StatusVal(NFUnitHashtable info) => Reset(info);

        /// <summary>Sets every status to the row's value, without modifiers.</summary>
        public void Reset(NFUnitHashtable info)
        {
            foreach (var kind in StatusKind.All) Set(kind, info, null);
        }

        /// <summary>Recomputes a status from the row and the unit's modifiers.</summary>
        public void SetSecVal(StatusType t, NFUnitHashtable info, NFUnit unit) => Set(StatusKind.Of(t), info, unit);

        public T GetSecVal<T>(StatusType t) =>
            StatusKind.Of(t) is { Default: T } kind ? Values<T>()[kind.Slot] : throw new InvalidCastException($"{t} is no {typeof(T).Name}");

        public object GetStatusObj(StatusType t) => StatusKind.Of(t).Default switch
        {
            float => GetSecVal<float>(t),
            bool => GetSecVal<bool>(t),
            _ => GetSecVal<string>(t),
        };

        /// <summary>A status's value in the row, without modifiers.</summary>
        public static object GetDefValObj(StatusType t, NFUnitHashtable info) => new StatusVal(info).GetStatusObj(t);

        public static string GetTypeName(StatusType t) => StatusKind.Of(t).Title;

        /// <summary>The status's index in the array for its value type.</summary>
        public static int GetIndex(StatusType t) => StatusKind.Of(t).Slot;

        void Set(StatusKind kind, NFUnitHashtable info, NFUnit? unit)
        {
            if (kind.Default is float) Set<float>(kind, info, unit);
            else if (kind.Default is bool) Set<bool>(kind, info, unit);
            else Set<string>(kind, info, unit);
        }

        void Set<T>(StatusKind kind, NFUnitHashtable info, NFUnit? unit)
        {
            // Only a real bool switches a state on: "spasticity" is also the key of a stagger's length in seconds.
            var val = typeof(T) == typeof(bool) && info[kind.Key] is not bool ? (T)kind.Default : info.GetVal(kind.Key, (T)kind.Default)!;
            Values<T>()[kind.Slot] = unit is null ? val : unit.CalculateSecVal(val, kind.Key, false);
        }

        T[] Values<T>() => (T[])(typeof(T) == typeof(float) ? floatSecVals : typeof(T) == typeof(bool) ? boolSecVals : (object)stringSecVals);
    }
}
