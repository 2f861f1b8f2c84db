/*
 * Checks that a unit script supplies a part that its template leaves unset: the test clears the
 * field while the unit sleeps, wakes it and expects the field to be filled.
 */
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Skills.Tests;

/// <summary>Scripts on templates that don't name their parts.</summary>
public sealed class UnnamedPartsTests : ContentTest
{
    [Theory]
    [InlineData("YP_31030", typeof(NFActionMount_31030Control), "flipTrans")]
    [InlineData("YP_30281", typeof(NFActionMount_30281Control), "look")]
    [InlineData("YP_10012", typeof(NFActionMount_10012Anim), "sa")]
    [InlineData("Range_10013", typeof(NFActionMount_10013Anim_Gandam), "animator")]
    [InlineData("Range_33001", typeof(NFActionMount_33001Range), "maskPlan")]
    [InlineData("YP_33030", typeof(NFActionMount_33030Control), "pointDisplay")]
    public void A_script_finds_or_makes_the_part_itself(string template, Type type, string part)
    {
        // The parent has to be inactive when the unit is created. Otherwise the script would
        // already be awake before its field is cleared, and waking it later would not test the
        // search.
        var asleep = new SceneObject("asleep") { Active = false };
        var unit = Assets.Load<Template>("fnmodles", "nmodels", template).Create(asleep);
        var script = unit.FindAllBelow<UnitScript>(inactiveToo: true).Find(type.IsInstanceOfType)!;
        var field = type.GetField(part)!;
        field.SetValue(script, null);
        asleep.Active = true;
        Assert.NotNull(field.GetValue(script));
        Assert.Empty(Errors);
    }
}
