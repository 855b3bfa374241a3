namespace System.Runtime.CompilerServices;

/// <summary>Records need it; the framework that compilers load generators for lacks it.</summary>
static class IsExternalInit;
