namespace Keepfall.Game;

/// <summary>A hook with a result; with several handlers, the last one's counts.</summary>
public delegate TR QelFun<TR>();

public delegate TR QelFun<T1, TR>(T1 target);

public delegate TR QelFun<T1, T2, TR>(T1 target, T2 msg);
