namespace Keepfall.Game;

public partial class NFUnit
{
    /// <summary>The present value of each status. Those who read them all the time need no look at what changes them.</summary>
    public sealed class StatusVal
    {
        const int Floats = 27, Bools = 32, Strings = 2;

        readonly float[] floatSecVals = new float[Floats];
        readonly bool[] boolSecVals = new bool[Bools];
        readonly string[] stringSecVals = new string[Strings];

        public StatusVal(NFUnitHashtable info) => Reset(info);

        /// <summary>Begins with what the unit's row says.</summary>
        public void Reset(NFUnitHashtable info)
        {
            foreach (var kind in StatusKind.All)
            {
                if (kind.Default is float number) floatSecVals[kind.Slot] = info.GetVal(kind.Key, number);
                else if (kind.Default is bool) boolSecVals[kind.Slot] = info.GetVal(kind.Key, false);
                else stringSecVals[kind.Slot] = info.GetVal(kind.Key, "")!;
            }
        }

        /// <summary>Works out a status anew.</summary>
        public void SetSecVal<T>(StatusType t, NFUnitHashtable info, NFUnit unit)
        {
            var kind = StatusKind.Of(t);
            if (kind.Default is T def) Values<T>()[kind.Slot] = unit.CalculateSecVal(info.GetVal(kind.Key, def)!, kind.Key, false);
        }

        public T GetSecVal<T>(StatusType t) => StatusKind.Of(t) is { Default: T } kind ? Values<T>()[kind.Slot] : throw new InvalidCastException($"{t} is no {typeof(T).Name}");

        public object GetStatusObj(StatusType t) => StatusKind.Of(t) is var kind && kind.Default is float ? floatSecVals[kind.Slot] : kind.Default is bool ? boolSecVals[kind.Slot] : stringSecVals[kind.Slot];

        /// <summary>What a row says about a status.</summary>
        public static object GetDefValObj(StatusType t, NFUnitHashtable info) => StatusKind.Of(t) is var kind && kind.Default is float number
            ? info.GetVal(kind.Key, number)
            : kind.Default is bool ? info.GetVal(kind.Key, false) : info.GetVal(kind.Key, "")!;

        public static string GetTypeName(StatusType t) => StatusKind.Of(t).Title;

        /// <summary>Its place among the statuses of its kind.</summary>
        public static int GetIndex(StatusType t) => StatusKind.Of(t).Slot;

        T[] Values<T>() => (T[])(typeof(T) == typeof(float) ? floatSecVals : typeof(T) == typeof(bool) ? boolSecVals : (object)stringSecVals);
    }
}
