/*
 * Loads the game's assembly a second time in a context of its own, where the static fields still
 * have their first values. The copy's GamePara is another type than the one the tests compile
 * against, so its fields and its loader are reached by reflection.
 */
using System.Runtime.Loader;

namespace Keepfall.Game.Tests;

/// <summary>The values before any load and after one that says nothing. Other tests have loaded something, so these take a fresh copy of the game.</summary>
public sealed class FirstValueTests : IDisposable
{
    readonly AssemblyLoadContext context = new(nameof(FirstValueTests), isCollectible: true);
    readonly Type store;

    public FirstValueTests() => store = context.LoadFromAssemblyPath(typeof(GamePara).Assembly.Location).GetType(typeof(GamePara).FullName!)!;

    /// <summary>
    /// Unloading is only possible because the context was created as collectible.
    /// </summary>
    public void Dispose() => context.Unload();

    [Fact]
    public void Missing_parameters_give_their_defaults_or_change_nothing()
    {
        Assert.Null(Value("gameConfig"));
        Assert.Null(Value("item_conf"));
        // These are the values set in the code itself; the load below replaces all five.
        Check(("autolockRange", 0.1f), ("pve_enegry_max", 40f), ("AnyLimit", 0.3f), ("build_hold_on_time", 60), ("rankPlayerMaxCount", 0));

        // Hashtable belongs to the platform and is the same type for both copies, so it can be
        // handed over.
        store.GetMethod(nameof(GamePara.LoadConfigsCallBack))!.Invoke(null, [ConfigFiles.Parameters(), true]);

        // A missing parameter doesn't keep the first value: autolockRange goes from 0.1 to 1,
        // pve_enegry_max from 40 to 0.
        Check(("autolockRange", 1f), ("pve_enegry_max", 0f), ("AnyLimit", 1f), ("build_hold_on_time", 0),
            ("rankPlayerMaxCount", 1000), ("needAnger", 100f), ("canMargeCount", 3));
        Check(("maxSkillLv", 30), ("addFightTime", 60f), ("energyAddSpeed2", 2f), ("soundPlayGap", 0.1f), ("margePointSpeed", 3f), ("jumpSpeedX", 0f));
    }

    void Check(params (string Field, object Expected)[] values) => Assert.All(values, value => Assert.Equal(value.Expected, Value(value.Field)));

    object? Value(string field) => store.GetField(field)?.GetValue(null);
}
