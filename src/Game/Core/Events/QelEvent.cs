namespace Keepfall.Game;

/// <summary>
/// The type of every event and hook of the game. Declare it with <c>event</c> where others subscribe:
/// handlers added or removed during a raise count from the next raise.
/// </summary>
public delegate void QelEvent();

public delegate void QelEvent<T1>(T1 target);

public delegate void QelEvent<T1, T2>(T1 target, T2 msg);

public delegate void QelEvent<T1, T2, T3>(T1 target, T2 msg, T3 msg1);

public delegate void QelEvent<T1, T2, T3, T4>(T1 target, T2 msg, T3 msg1, T4 msg2);

public delegate void QelEvent<T1, T2, T3, T4, T5>(T1 target, T2 msg, T3 msg1, T4 msg2, T5 msg3);
