namespace Keepfall.Game;

/// <summary>Tells guides what has happened in the game, by number.</summary>
public static class NoviceES
{
    public const byte
        E_Fight_Start = 2,
        E_Fight_End = 3,
        E_Open_Box_Complate = 5,
        E_Update_Skill_Formation = 7,
        E_Skill_LvUp = 8,
        E_Fight_Completely_End = 9,
        E_DuanWei_Back = 10,
        E_Castle_Component_LvUp = 11,
        E_Castle_Save = 15,

        /// <summary>The player has had a random name proposed.</summary>
        E_Random_Name = 16,

        /// <summary>The show of special prizes has ended.</summary>
        E_Show_Prize_Completed = 18,

        /// <summary>The start signal of a fight.</summary>
        E_Fight_Kai_Dui = 21,

        /// <summary>An event of the expedition has opened; its chain begins.</summary>
        E_Adcenture_event = 22,
        E_Adcenture_event2 = 23;

    /// <summary>Logs every event.</summary>
    public static bool debug;

    public static event Action<byte>? Raised;

    public static void Dispatch(byte eventType)
    {
        if (debug) Log.Info("派发事件:" + eventType);
        Raised?.Invoke(eventType);
    }
}
