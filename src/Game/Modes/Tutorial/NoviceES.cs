namespace Keepfall.Game;

/// <summary>The game's events that steps of the tutorial wait for, by number.</summary>
[Placeholder("tutorial")]
public static class NoviceES
{
    public const byte E_Update_Skill_Formation = 7;
    public const byte E_Castle_Save = 15;
    public const byte E_Skill_LvUp = 8, E_Castle_Component_LvUp = 11;
    public const byte E_Open_Box_Complate = 5;
    public const byte E_Fight_Start = 2, E_Fight_End = 3, E_Fight_Completely_End = 9;

    /// <summary>The player has had a random name proposed.</summary>
    public const byte E_Random_Name = 16;

    /// <summary>The show of special prizes has ended.</summary>
    public const byte E_Show_Prize_Completed = 18;

    /// <summary>The start signal of a fight.</summary>
    public const byte E_KaiDui = 21;

    public static event Action<byte>? Raised;

    public static void Dispatch(byte msg) => Raised?.Invoke(msg);
}
