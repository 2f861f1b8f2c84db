namespace Keepfall.Game;

/// <summary>Tells guides what has happened in the game, by number.</summary>
public static class NoviceES
{
    public const byte
        E_HeroWidget_LoadPanel1 = 0,
        E_HeroWidget_LoadPanel2 = 1,
        E_Fight_Start = 2,
        E_Fight_End = 3,
        E_Open_Box_Complate = 5,
        E_HeroWidget_chuzhan = 6,
        E_Update_Skill_Formation = 7,
        E_Skill_LvUp = 8,
        E_Fight_Completely_End = 9,

        /// <summary>The player leaves the tiers' road.</summary>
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

    static readonly Dictionary<byte, Action?> listeners = [];

    /// <summary>Logs every event and every change of its listeners.</summary>
    public static bool debug;

    /// <param name="time">Seconds until the listeners are told.</param>
    public static void Dispatch(byte eventType, float time = 0)
    {
        if (debug) Log.Info("派发事件:" + eventType);
        if (time > 0) Tween.Wait(time).WhenDone(() => Tell(eventType));
        else Tell(eventType);
    }

    /// <summary>A listener is told once, however often it is added.</summary>
    public static void AddEventListener(byte eventType, Action action)
    {
        if (debug) Log.Info("监听事件:" + eventType);
        listeners[eventType] = listeners.GetValueOrDefault(eventType) - action + action;
    }

    public static void RemoveListener(byte eventType, Action action)
    {
        if (debug) Log.Info("取消监听事件:" + eventType);
        listeners[eventType] = listeners.GetValueOrDefault(eventType) - action;
    }

    static void Tell(byte eventType) => listeners.GetValueOrDefault(eventType)?.Invoke();
}
