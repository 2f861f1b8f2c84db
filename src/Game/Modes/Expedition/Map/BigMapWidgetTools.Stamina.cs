namespace Keepfall.Game;

/// <summary>The stamina that is left after a walk. The bar shows it only when the wagon has arrived.</summary>
public static partial class BigMapWidgetTools
{
    [OfPlayer] public static int? END_UPDATE_PHYSICAL_POWER;

    /// <param name="stamina">What the server's answer says.</param>
    public static void RecordEndPhysicalPower(int stamina) => END_UPDATE_PHYSICAL_POWER = stamina;

    public static void UpdateEndPhysicalPower()
    {
        if (END_UPDATE_PHYSICAL_POWER is not { } stamina) return;
        END_UPDATE_PHYSICAL_POWER = null;
        if (BigMapWidget.instance is { } screen) screen.bigMapPlayer.tiliController.UpdatePhysicalPower(stamina);
        else Player.bigMap_PhysicalPower = stamina;
    }
}
