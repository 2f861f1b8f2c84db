/*
 * Evaluates one formula a thousand times a run, parsed by a tree on one side and compiled on the
 * other. Both start from the numbers in Values.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>A formula as trees evaluate it, over values of a tree, against the same formula in C# over fields.</summary>
sealed class Formula : IComparison
{
    const int Times = 1000;

    readonly NFExpressionItem parsed;
    readonly Values values = new();
    float sum;

    public Formula()
    {
        var unit = new SceneObject("unit").Add<NFUnit>();
        // Touching Trees runs its static constructor first, which registers this assembly's types.
        var tree = NFActionTree.Create(unit, Trees.Define("1"), null);
        // The names here must be those in the formula below.
        tree.CreateOrSetP<NFCL_CustomFloat, float>("attack", values.Attack);
        tree.CreateOrSetP<NFCL_CustomInt, int>("level", values.Level);
        tree.CreateOrSetP<NFCL_CustomFloat, float>("armour", values.Armour);
        parsed = tree.GetExpression("attack*(1+level/100)-armour");
    }

    public double Limit => 20;

    public double? BytesLimit => 0;

    public void Ours()
    {
        // Adding to a field keeps the results in use.
        for (var i = 0; i < Times; i++) sum += parsed.GetResult();
    }

    public void Theirs()
    {
        for (var i = 0; i < Times; i++) sum += values.Harm();
    }

    sealed class Values
    {
        public float Attack = 50, Armour = 10;
        public int Level = 7;

        /// <summary>
        /// Keeps the call a real one. With 50, 7 and 10 it gives 50 * 1.07 - 10 = 43.5; without the
        /// f, 7 / 100 would be 0 and the result 40.
        /// </summary>
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        public float Harm() => Attack * (1 + Level / 100f) - Armour;
    }
}
